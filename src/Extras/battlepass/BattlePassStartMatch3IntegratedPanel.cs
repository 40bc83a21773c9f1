using engine.scene;
using engine.tasks;
using engine.tweens;
using engine.ui;
using model.config;

namespace battlepass;

/// <summary>Offers the premium track next to the window before a level. It rises from below when the window has opened, and leaves with it.</summary>
public sealed class BattlePassStartMatch3IntegratedPanel : BattlePassIntegratedPanel
{
    const float Delay = 0.4f, SlideTime = 0.5f, FadeTime = 0.3f, LeaveTime = 0.1f, InitialYPosition = -1000;

    protected override string Placement => SystemController.ViewManager.IsShowing(Window.LevelFailed) ? "pre_lose" : "pre_start";

    /// <summary>Adds the offer to the window.</summary>
    /// <param name="showAgain">Opens the window again.</param>
    /// <returns>Null if its pictures are not loaded.</returns>
    public static BattlePassStartMatch3IntegratedPanel? TryAdd(Node parent, Window beside, Action showAgain)
    {
        var panel = SystemController.ResourceManager.InstantiatePrefabByName<BattlePassStartMatch3IntegratedPanel>(
            "BattlePassStartMatch3Panel", ResourceGroup.expansion_22_battle_pass, parent);
        panel?.Show(new BattlePassIntegratedPanelParams(showAgain, beside)).Forget();
        return panel;
    }

    protected override void MakeShowAnimation(Sequence sequence)
    {
        CanvasGroup!.Alpha = 0;
        sequence.Insert(Delay, Node.TweenAnchoredY(Node.AnchoredPosition.Y, SlideTime).From(InitialYPosition).WithEase(Ease.OutBack));
        sequence.Insert(Delay, CanvasGroup.TweenAlpha(1, FadeTime));
    }

    protected override void MakeHideAnimation(Sequence sequence)
    {
        sequence.Insert(0, Node.TweenAnchoredY(InitialYPosition, LeaveTime));
        sequence.Insert(0, CanvasGroup!.TweenAlpha(0, LeaveTime));
    }
}
