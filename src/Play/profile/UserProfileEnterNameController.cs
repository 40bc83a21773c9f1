using System.Collections;
using System.Globalization;
using System.Text;
using core;
using engine.tasks;
using engine.text;
using engine.ui.controls;
using tutorial;

namespace profile;

/// <summary>Checks the player's name.</summary>
public sealed class UserProfileEnterNameController : BaseController
{
    /// <summary>Maximum number of characters.</summary>
    public const int MaxLength = 8;

    public void EnterName(string name)
    {
        var user = SystemController.User;
        if (!user.userProfile.profileSetup) TutorialController.MarkKnown(ProfileController.NameTutorial);
        user.userProfile.profileSetup = true;
        Features.Get<ProfileController>().ChangeName(name);
        Features.Get<ProfileController>().SendProfile().Forget();
    }

    /// <summary>Selects the old name after a tap on the field, so that typing replaces it. The tap itself has moved the cursor into the name.</summary>
    public static IEnumerator ReplaceOldName(TextField field)
    {
        yield return null;
        if (field.IsFocused) field.SelectAll();
    }

    /// <summary>Returns the text that explains why the character cannot be added, or null if it can.</summary>
    public static string? FindFault(Font? font, string name, char added) => name.Length >= MaxLength ? "settings_profile_name_error_amount"
        : ContainsCharacter(font, added) ? null
        : "settings_profile_name_error_symbol";

    /// <summary>Whether the font itself contains the character. Letters from other fonts would look different.</summary>
    public static bool ContainsCharacter(Font? font, char character) =>
        OnValidateInput(character) && font?.HasGlyph(new Rune(character)) == true;

    public static bool OnValidateInput(char character) => character is not ('\n' or '\r' or '{' or '}') && char.GetUnicodeCategory(character) is not (
        UnicodeCategory.NonSpacingMark or UnicodeCategory.Surrogate or UnicodeCategory.OtherPunctuation
        or UnicodeCategory.MathSymbol or UnicodeCategory.ModifierSymbol or UnicodeCategory.OtherSymbol);
}
