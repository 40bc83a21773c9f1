using System.Globalization;
using core;
using engine;
using engine.tasks;
using match3.control;
using match3.rules.autoplay;
using model.config;

namespace cheats;

/// <summary>
/// Saves everything needed to reproduce a bug to a separate folder. <c>./play -replay FOLDER/game.json</c> then shows the game that was on the
/// screen.
/// </summary>
sealed class FaultReport : BaseController
{
    public static async Task Write(string words)
    {
        if (words == "") throw new FormatException("Describe the bug after the command");
        string folder = Path.Combine(Engine.Current.Application.DataFolder, "reports",
            TimeProvider.System.GetLocalNow().DateTime.ToString("yyyy-MM-dd HH-mm-ss", CultureInfo.InvariantCulture));
        Directory.CreateDirectory(folder);
        SystemController.ViewManager.SetInputEnabled(InputSource.Cheat, false);
        try
        {
            // The testers' window has closed by then.
            await Wait.NextFrame();
            Engine.Current.Application.SavePicture(Path.Combine(folder, "picture.png"));
            await Wait.NextFrame();
        }
        finally
        {
            SystemController.ViewManager.SetInputEnabled(InputSource.Cheat, true);
        }
        await File.WriteAllTextAsync(Path.Combine(folder, "report.txt"), $"{words}\n\n{VersionOrigin.GetStringAppVersion()}, {Environment.OSVersion}\n");
        await File.WriteAllTextAsync(Path.Combine(folder, "player.json"), RecordJson.Write(SystemController.User));
        // Include earlier files, and those that the tester has named.
        string[] earlier = Directory.GetFiles(Engine.Current.Application.DataFolder, "qm_state.json*");
        foreach (string file in earlier.Concat(words.Split(' ').Where(File.Exists)))
            File.Copy(file, Path.Combine(folder, Path.GetFileName(file)), overwrite: true);
        File.Copy(CustomDebug.FilePath, Path.Combine(folder, "log.txt"));
        var records = GameRecords.Controller;
        Keep(records.CurrentMatch3Record, "game.json");
        Keep(records.PrevMatch3Record, "game-before.json");
        Engine.Current.Application.WriteClipboard(folder);
        Log.Info($"Saved the report to {folder}");

        void Keep(BatchAutoplayRecord? record, string name) => record?.Write(Path.Combine(folder, name));
    }
}
