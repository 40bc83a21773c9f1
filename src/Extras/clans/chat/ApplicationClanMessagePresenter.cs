using core;
using engine.scene;
using engine.tasks;
using engine.ui.controls;

namespace clans.chat;

/// <summary>A player wants to join. Leaders of the clan can answer in the chat.</summary>
public sealed class ApplicationClanMessagePresenter : BaseClanMessagePresenter
{
    [Bound] Button _acceptButton, _cancelButton;

    public override void Init(IClanMessage message, ChatTabController chat)
    {
        base.Init(message, chat);
        PrintLine(LocalizationManager.GetTranslation("clan_chat_application_text"), ((ClanApplicationMessage)message).ClanPlayerModel.Name);
        SetBusy(false);
    }

    protected override void OnCreate()
    {
        _acceptButton.Clicked.Add(() => Answer(accept: true).Forget());
        _cancelButton.Clicked.Add(() => Answer(accept: false).Forget());
    }

    async Task Answer(bool accept)
    {
        var message = (ClanApplicationMessage)MessageModel;
        if (Clans.HasJustAnswered || !Chat.CheckInternet()) return;
        SetBusy(true);
        Clans.SendStatistic("clans_requests", accept ? "accept" : "reject", str1: nameof(ClanWindowTabs.ChatTab), str7: message.ClanPlayerModel.Id);
        bool isDone = await Clans.HandleRequest(message.ClanPlayerModel.Id, accept);
        // If the clan was full, the player still waits, and the entry returns with the update.
        Chat.Messages.Remove(message);
        if (!isDone && Chat.IsSeen) Chat.Say(LocalizationManager.GetTranslation("clan_applications_changed"));
        await Chat.Messages.Refresh();
    }

    void SetBusy(bool isBusy) => _acceptButton.Interactable = _cancelButton.Interactable = !isBusy;
}
