using System.Globalization;
using System.Text;
using core;
using engine.tasks;
using engine.text;
using model.config;

namespace profile;

/// <summary>Knows what the name may be by which others see the player.</summary>
public sealed class UserProfileEnterNameController : BaseController
{
    /// <summary>How many characters a player's name can have.</summary>
    public const int MaxLength = 8;

    public void EnterName(string name)
    {
        var user = SystemController.User;
        if (!user.userProfile.profileSetup) user.completedTutorials.AddIfNotContains(ProfileController.NameTutorial);
        user.userProfile.profileSetup = true;
        Features.Get<ProfileController>().ChangeName(name);
        Features.Get<ProfileController>().SendProfile().Forget();
    }

    /// <summary>The text that says why a name cannot take the character; null when it can.</summary>
    public static string? FindFault(Font? font, string name, char added) => name.Length >= MaxLength ? "settings_profile_name_error_amount"
        : ContainsCharacter(font, added) ? null
        : "settings_profile_name_error_symbol";

    /// <summary>The letters have to look alike: none is borrowed from another font.</summary>
    public static bool ContainsCharacter(Font? font, char character) =>
        OnValidateInput(character) && font?.HasGlyph(new Rune(character)) == true;

    public static bool OnValidateInput(char character) => character is not ('\n' or '\r' or '{' or '}') && char.GetUnicodeCategory(character) is not (
        UnicodeCategory.NonSpacingMark or UnicodeCategory.Surrogate or UnicodeCategory.OtherPunctuation
        or UnicodeCategory.MathSymbol or UnicodeCategory.ModifierSymbol or UnicodeCategory.OtherSymbol);
}
