using System.Runtime.Serialization;

namespace model.content;

/// <summary>The people of the town, as the player gets to know them.</summary>
public sealed class PersonagesModel
{
    public List<PersonageModel> personages = [];

    public PersonageModel? GetPersonageByID(string id) => personages.Find(personage => personage.id == id);

    public sealed class PersonageModel
    {
        public string id = "";
        public List<PersonageVariation> variations = [];

        [OnDeserialized]
        void OnAfterDeserialize(StreamingContext context)
        {
            foreach (var variation in variations) variation.personageID = id;
        }
    }

    /// <summary>Somebody as he is known from a certain task on.</summary>
    public sealed class PersonageVariation
    {
        public string personageID = "", variation = "";

        /// <summary>The task that makes him known. Without one, he is known from the beginning.</summary>
        public string? questForUnlock;

        public bool silent;

        /// <summary>The terms of the character's name and of what is told about him.</summary>
        public string localeName = "", localeInfo = "";

        /// <summary>The character's picture in the list, in notices and on his page.</summary>
        public string? listIcon, notifyIcon, infoIcon;
    }
}
