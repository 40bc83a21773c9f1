using System.Globalization;
using System.Text;
using core;
using engine;
using engine.scene;
using engine.tasks;
using engine.ui;
using match3.control;
using match3.rules.autoplay;
using model.config;
using model.user;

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
        Node[] secrets = [.. Engine.Current.Root.AllBelow<SecretText>().Select(static text => text.Node).Where(static text => text.ActiveSelf)];
        foreach (var secret in secrets) secret.ActiveSelf = false;
        try
        {
            // The testers' window has closed by then.
            await Wait.NextFrame();
            Engine.Current.Application.SavePicture(Path.Combine(folder, "picture.png"));
            // The picture is taken at the end of the next frame.
            for (int i = 0; i < 2; i++) await Wait.NextFrame();
        }
        finally
        {
            SystemController.ViewManager.SetInputEnabled(InputSource.Cheat, true);
            foreach (var secret in secrets) secret.ActiveSelf = true;
        }
        await File.WriteAllTextAsync(Path.Combine(folder, "report.txt"), $"{words}\n\n{VersionOrigin.GetStringAppVersion()}, {Environment.OSVersion}\n");
        await File.WriteAllTextAsync(Path.Combine(folder, "player.json"), StoredState.HideAccounts(RecordJson.Write(SystemController.User)));
        // Include earlier files, and those that the tester has named.
        foreach (string file in Directory.GetFiles(Engine.Current.Application.DataFolder, "qm_state.json*")) CopyState(file);
        foreach (string file in words.Split(' ').Where(File.Exists)) File.Copy(file, Path.Combine(folder, Path.GetFileName(file)), overwrite: true);
        File.Copy(CustomDebug.FilePath, Path.Combine(folder, "log.txt"));
        var records = GameRecords.Controller;
        Keep(records.CurrentMatch3Record, "game.json");
        Keep(records.PrevMatch3Record, "game-before.json");
        Engine.Current.Application.WriteClipboard(folder);
        Log.Info($"Saved the report to {folder}");

        void CopyState(string file)
        {
            // Without the accounts, the checksums would be wrong.
            if (file.EndsWith(".sums", StringComparison.Ordinal) && SystemController.User.userProfile.ServicesData.IsSynced()) return;
            // This encoding preserves damaged letters.
            string text = File.ReadAllText(file, Encoding.Latin1);
            File.WriteAllText(Path.Combine(folder, Path.GetFileName(file)), StoredState.HideAccounts(text), Encoding.Latin1);
        }

        void Keep(BatchAutoplayRecord? record, string name) => record?.Write(Path.Combine(folder, name));
    }
}
