/*
 * Saves preferences of three types, reads them back through a second object on the same file, then
 * damages the file and checks what a third one makes of it.
 */
using engine;

namespace tests;

public class PreferencesTests
{
    [Fact]
    public void Survive_a_restart_and_a_damaged_file_is_renamed()
    {
        // Nothing here creates the folder "deep", so the preferences have to do it.
        string file = Path.Combine(Directory.CreateTempSubdirectory("preferences").FullName, "deep", "preferences.json");
        var first = new Preferences(file);
        first.Set("Language", "en");
        first.Set("AcceptPolicy", 1);
        first.Set("progress", 0.25f);
        first.Save();

        var second = new Preferences(file);
        Assert.Equal(("en", 1, 0.25f), (second.GetText("Language"), second.GetInt("AcceptPolicy"), second.GetFloat("progress")));
        Assert.Equal(7, second.GetInt("absent", 7));
        second.Delete("Language");
        Assert.False(second.Has("Language"));

        File.WriteAllText(file, "{ broken");
        // Reading the damaged file must not throw, and the old values must be gone.
        Assert.False(new Preferences(file).Has("AcceptPolicy"));
        Assert.Equal("{ broken", File.ReadAllText(file + ".damaged"));
    }
}
