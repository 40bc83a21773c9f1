using System.Globalization;
using core;
using engine.scene;
using engine.ui.controls;
using model.config;
using model.content;
using model.user;
using views;

namespace level.kinds;

/// <summary>
/// Defines what a level costs and pays, how it is named and where it leads. Each kind overrides what is special about it, so that no other code needs
/// to tell them apart.
/// </summary>
public abstract class LevelKind : BaseController
{
    /// <summary>The kind of the current level, or of the next one outside a level.</summary>
    public static LevelKind Current => Array.Find(Features.Get<LevelKind[]>(), static kind => kind.IsCurrent())!;

    /// <summary>Whether the player collects until no moves are left, which any kind of level may use.</summary>
    public static bool IsBonus => SystemController.User.LevelData is { isBonus: true };

    /// <summary>Whether the level needs no lives and costs none.</summary>
    public virtual bool IsFree => false;

    /// <summary>Number of lives that the player needs to start.</summary>
    public virtual int Price => 1;

    /// <summary>The panel with the lives that the level costs.</summary>
    public virtual UiPanel LivesPanel => UiPanel.LivesPanel;

    /// <summary>Whether leaving without a win costs a life.</summary>
    public virtual bool CostsLife => !IsFree;

    /// <summary>Whether a win gives a star.</summary>
    public virtual bool PaysStar => false;

    /// <summary>Whether a win at the first attempt gives keys to the events of the hub.</summary>
    public virtual bool PaysKeys => false;

    /// <summary>Whether a win charges the crystal ball.</summary>
    public virtual bool ChargesWheel => false;

    /// <summary>Whether players who fail are helped, and events reward early attempts.</summary>
    public virtual bool HasHelp => true;

    /// <summary>Whether the level counts for events, and a card may appear on the board.</summary>
    public virtual bool HasEvents => true;

    /// <summary>Whether the player sees the number of the level.</summary>
    public virtual bool HasNumber => true;

    public virtual string Title => GetNumberedTitle(LocalizationManager.GetTranslation("Event_LevelLabel") + " {0}");

    /// <summary>Explains the consequences of leaving the level.</summary>
    public virtual string QuitText => LocalizationManager.GetTranslation("QuitLevel_Text");

    /// <summary>Adds further losses to the offer of more moves.</summary>
    /// <returns>Another button that gives up the level, or null.</returns>
    public virtual Button? AddToOffer(Node parent) => null;

    /// <summary>Adds further rewards to the goals next to the board.</summary>
    public virtual void AddToGoals(Node parent) { }

    /// <summary>Congratulates the player; null for the usual words.</summary>
    public virtual string? WinText => null;

    /// <summary>Depends on the difficulty. Bonus levels have their own colour.</summary>
    public virtual ColorCode Color =>
        IsBonus ? ColorCode.Gold : (ColorCode)(Features.Get<StartLevelController>().GetLevelDifficult() + 1);

    public virtual Window StartWindow => IsBonus ? Window.BonusStartMatch3Level : Window.StartMatch3Level;

    /// <summary>Whether a win pays something that is not part of any event.</summary>
    public virtual bool HasPresent => false;

    /// <summary>Explains this kind of level; empty if it needs no explanation.</summary>
    public virtual Window HelpWindow => Window.Empty;

    /// <summary>Additional reward for a win, and the source under which it is kept until it is shown; null for none.</summary>
    public virtual RewardModel? Prize => null;

    public virtual RewardSource PrizeSource => RewardSource.NONE;

    /// <summary>Whether a player who has lost is offered another attempt. Otherwise they return at once, for example to a battle.</summary>
    public virtual bool CanRetry => ViewManager.IsSceneIsMeta(SystemController.ViewManager.GetPrevScene());

    protected static UserGameData Progress => SystemController.User.gameData!;

    public bool CanPlay() => IsFree || LifeController.GetCurrentLives() is var lives && (lives.Value >= Price || lives.GetEndlessTime() > 0);

    /// <summary>Reports that the player has tapped the button that leads to the level.</summary>
    public virtual void ReportTap() { }

    /// <summary>Reports an action in the start window.</summary>
    /// <param name="subject">The booster that was tapped; empty for other actions.</param>
    public virtual void ReportStart(string action, string subject = "") { }

    /// <summary>Takes the price before the level begins.</summary>
    public virtual void Pay()
    {
    }

    /// <summary>Called when the player has won the level.</summary>
    public virtual void Win()
    {
    }

    /// <summary>Called when the player has left the level without a win.</summary>
    public virtual void GiveUp()
    {
    }

    /// <summary>Called when the player closes the start window without playing.</summary>
    public virtual void Decline()
    {
    }

    /// <summary>Offers lives, and hides the given window.</summary>
    public virtual void OfferLives(Window withHide) =>
        SystemController.ViewManager.Show<LivesRestoreWindowController, bool>(Window.LivesRestore, true, withHide: withHide);

    /// <summary>Lets the player's usual levels go first until the next return to the town. Does nothing if these are the usual levels.</summary>
    public virtual void StepAside()
    {
    }

    protected abstract bool IsCurrent();

    protected static string GetNumberedTitle(string format) => string.Format(CultureInfo.InvariantCulture, format, Progress.GetNextLevel());
}
