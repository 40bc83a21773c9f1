using System.Runtime.Serialization;

namespace model.content;

/// <summary>The characters of the town, as the player gets to know them.</summary>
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

    /// <summary>A character's description from a certain task on.</summary>
    public sealed class PersonageVariation
    {
        public string personageID = "", variation = "";

        /// <summary>The task that introduces the character; null for those known from the start.</summary>
        public string? questForUnlock;

        public bool silent;

        /// <summary>Terms for the character's name and description.</summary>
        public string localeName = "", localeInfo = "";

        /// <summary>The character's pictures in the list, in notices and on their own page.</summary>
        public string? listIcon, notifyIcon, infoIcon;
    }
}
