using System.Globalization;
using core;
using engine.scene;
using engine.text;
using engine.ui.controls;
using model.config;
using views;

namespace shop;

/// <summary>The result that the player chooses for a test.</summary>
public enum TestAnswer { GivenUp, Succeeded, Failed }

/// <summary>Replaces an external page, such as that of a store or network. The player chooses the result.</summary>
public sealed class TestSheetController : BaseViewCoreController
{
    [Bound] Label _text;
    [Bound] Button _payButton, _refuseButton, _closeButton;

    /// <param name="values">Values for the sheet's text.</param>
    public static async Task<TestAnswer> Ask(string view, params object[] values)
    {
        if (SystemController.ResourceManager.InstantiatePrefabByName<TestSheetController>(
            view, ResourceGroup.gui, SystemController.ViewManager.Canvas) is not { } sheet)
            return TestAnswer.Failed;
        var answer = new TaskCompletionSource<TestAnswer>();
        sheet._text.Text = string.Format(CultureInfo.InvariantCulture, LocalizationManager.GetTranslation($"{view}_Text"), values);
        sheet._payButton.Clicked.Add(() => answer.TrySetResult(TestAnswer.Succeeded));
        sheet._refuseButton.Clicked.Add(() => answer.TrySetResult(TestAnswer.Failed));
        sheet._closeButton.Clicked.Add(() => answer.TrySetResult(TestAnswer.GivenUp));
        var result = await answer.Task;
        sheet.Node.Destroy();
        return result;
    }
}
