using core;
using engine.scene;
using engine.tasks;
using engine.ui.controls;
using model.config;
using server;
using views;

namespace account;

/// <summary>
/// Replaces the sign-in page of a social network. Players who already use their account on another computer enter the code from its settings.
/// </summary>
public sealed class CodeLoginController : BaseViewCoreController
{
    [Bound] TextField _code;
    [Bound] Localize _mistake;
    [Bound] Button _signInButton, _refuseButton, _closeButton;
    readonly TaskCompletionSource<string?> _account = new();

    /// <summary>Returns the id of the account, or null if the player is not signed in.</summary>
    public static async Task<string?> Ask()
    {
        if (SystemController.ResourceManager.InstantiatePrefabByName<CodeLoginController>(
            "CodeLogin", ResourceGroup.gui, SystemController.ViewManager.Canvas) is not { } page)
            return null;
        string? account = await page._account.Task;
        page.Node.Destroy();
        return account;
    }

    protected override void OnCreate()
    {
        _code.Changed.Add(_ => _mistake.Node.ActiveSelf = false);
        _code.Submitted.Add(_ => SignIn().Forget());
        _signInButton.Clicked.Add(() => SignIn().Forget());
        _refuseButton.Clicked.Add(() => _account.TrySetResult(null));
        _closeButton.Clicked.Add(() => _account.TrySetResult(null));
    }

    async Task SignIn()
    {
        if (!_signInButton.Interactable) return;
        if (string.IsNullOrWhiteSpace(_code.Text))
        {
            _account.TrySetResult(AccountKey.GetLastId());
            return;
        }
        _signInButton.Interactable = false;
        string digits = string.Concat(_code.Text.Where(char.IsAsciiDigit));
        string? account = digits == "" ? "" : await ServerController.RequestController.SyncRequestController.FindAccount(digits);
        _signInButton.Interactable = true;
        if (!string.IsNullOrEmpty(account)) _account.TrySetResult(account);
        else
        {
            _mistake.Term = account == null ? "error_win_text_fb_connect" : "CodeLogin_Mistake";
            _mistake.Node.ActiveSelf = true;
        }
    }
}
