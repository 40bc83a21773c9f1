/*
 * Opens the help desk on a requested page and announces its sessions. The Show methods differ only
 * in the page they hand to Open, which creates the controller from its prefab, runs Init and then
 * turns to that page. Unread counts are fetched separately and passed on through an event.
 */
using core;
using engine.tasks;
using model.config;
using server;
using services;

namespace support;

/// <summary>The game's own help desk. Its questions are part of the content, and its conversations are stored on the game's server.</summary>
public sealed class HelpDesk : BaseController, ISupportDesk
{
    /// <summary>The questions by section.</summary>
    public static readonly IReadOnlyDictionary<string, string[]> Sections = new OrderedDictionary<string, string[]>
    {
        ["2"] = ["3", "5", "8"], ["7"] = ["21", "22"], ["11"] = ["31", "32"], ["16"] = ["51", "52", "54"],
    };

    HelpDeskController? _desk;

    public event Action? OnSessionStart;
    public event Action? OnSessionEnd;
    public event Action<int>? OnUnreadMessagesCountReceived;

    /// <summary>
    /// Closing destroys the controller, so Exists turns false and _desk needs no reset.
    /// </summary>
    public bool IsOpen => _desk is { Exists: true };

    /// <summary>
    /// Created on first use and then kept, so an unsent draft survives closing and reopening the
    /// desk.
    /// </summary>
    SupportRequestController Requests => field ??= new SupportRequestController(ServerController.RequestController);

    public void ShowFaq() => Open(static desk => desk.ShowQuestions(Sections.Keys));
    public void ShowFaqSection(string section) => Open(desk => desk.ShowQuestions([section]));
    public void ShowSingleFaq(string id) => Open(desk => desk.ShowAnswer(id));
    public void ShowConversation() => Open(static desk => desk.ShowConversation());
    public void RequestUnreadMessagesCount() => Count().Forget();

    async Task Count()
    {
        // Without a connection the count is null and no event is raised, so listeners keep their
        // state. A count of 0 is passed on.
        if (await Requests.GetUnreadCount() is { } count) OnUnreadMessagesCountReceived?.Invoke(count);
    }

    void Open(Action<HelpDeskController> page)
    {
        // Players can ask for help even while the game is loading.
        var canvas = SystemController.LoaderController is { IsShowed: true } loader ? loader.Canvas : SystemController.ViewManager.Canvas;
        if (IsOpen || SystemController.ResourceManager.InstantiatePrefabByName<HelpDeskController>("HelpDesk", ResourceGroup.gui, canvas) is not { } desk)
            return;
        _desk = desk;
        OnSessionStart?.Invoke();
        // Init comes before the page, because the conversation needs the requests that Init
        // stores.
        desk.Init(Requests, () => OnSessionEnd?.Invoke());
        page(desk);
    }
}
