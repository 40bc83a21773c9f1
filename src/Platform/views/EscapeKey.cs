using core;
using engine;
using engine.input;
using engine.ui.controls;

namespace views;

/// <summary>Makes Escape press the cross of the topmost window, if it has one.</summary>
public sealed class EscapeKey : BaseController, IGlobalUpdatable
{
    const string Cross = "closeButton";

    bool _wasTyping;

    public EscapeKey() => CoroutineHelper.Instance.AddToGlobalUpdate(this);

    /// <summary>While the player is typing, the key cancels that first.</summary>
    public void GlobalUpdate()
    {
        var (input, pointer) = (Engine.Current.Input, Engine.Current.Pointer);
        if (input.WasPressed(Key.Escape) && !_wasTyping && !pointer.IsBlocked) FindCross()?.Clicked.Invoke();
        _wasTyping = pointer.Selected?.Get<TextField>() is { IsFocused: true };
    }

    /// <summary>Returns the last one in drawing order, if nothing covers it.</summary>
    static Button? FindCross()
    {
        var views = SystemController.ViewManager;
        var cross = views.Canvas.AllBelow<Button>().LastOrDefault(static button => button.Node is { Name: Cross, Active: true } && button.IsInteractable());
        if (cross == null || views.IsBelowAnotherWindow(cross.Node)) return null;
        var place = SystemController.CameraManager.MainCamera.WorldToScreen(cross.Node.ToWorld(cross.Node.Rect.Center));
        var hit = Engine.Current.Pointer.FindAll(place).FirstOrDefault();
        while (hit != null && hit != cross.Node) hit = hit.Parent;
        return hit != null ? cross : null;
    }
}
