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
/// What a level costs and pays, how it is called and where it leads back to. Every kind changes what is special about it; nobody else has
/// to know which one it is.
/// </summary>
public abstract class LevelKind : BaseController
{
    /// <summary>That of the level being played; elsewhere that of the next one.</summary>
    public static LevelKind Current => Array.Find(Features.Get<LevelKind[]>(), static kind => kind.IsCurrent())!;

    /// <summary>In a bonus level the player collects until the moves are spent. Every kind may have some.</summary>
    public static bool IsBonus => SystemController.User.LevelData is { isBonus: true };

    /// <summary>Can be played without lives, and left without losing one.</summary>
    public virtual bool IsFree => false;

    /// <summary>The lives that the player needs to begin.</summary>
    public virtual int Price => 1;

    /// <summary>Shows the lives that the level is paid with.</summary>
    public virtual UiPanel LivesPanel => UiPanel.LivesPanel;

    /// <summary>A player who leaves the level without a win loses a life.</summary>
    public virtual bool CostsLife => !IsFree;

    /// <summary>A win brings a star.</summary>
    public virtual bool PaysStar => false;

    /// <summary>A win at the first try brings keys to the events of the hub.</summary>
    public virtual bool PaysKeys => false;

    /// <summary>A win charges the crystal ball.</summary>
    public virtual bool ChargesWheel => false;

    /// <summary>The game helps who has failed, and events reward the first tries.</summary>
    public virtual bool HasHelp => true;

    /// <summary>Events go on meanwhile, and there may be a card on the board.</summary>
    public virtual bool HasEvents => true;

    /// <summary>The player sees how far he is in the series.</summary>
    public virtual bool HasNumber => true;

    public virtual string Title => GetNumberedTitle(LocalizationManager.GetTranslation("Event_LevelLabel") + " {0}");

    /// <summary>What it means to leave the level.</summary>
    public virtual string QuitText => LocalizationManager.GetTranslation("QuitLevel_Text");

    /// <summary>Adds to the offer of more moves what else is at stake.</summary>
    /// <returns>Another button that gives the level up; null without one.</returns>
    public virtual Button? AddToOffer(Node parent) => null;

    /// <summary>Adds to the goals beside the board what else is played for.</summary>
    public virtual void AddToGoals(Node parent) { }

    /// <summary>Cheers the player who has won; null where the usual words are right.</summary>
    public virtual string? WinText => null;

    /// <summary>By how hard the level is; bonus levels have a colour of their own.</summary>
    public virtual ColorCode Color =>
        IsBonus ? ColorCode.Gold : (ColorCode)(Features.Get<StartLevelController>().GetLevelDifficult() + 1);

    public virtual Window StartWindow => IsBonus ? Window.BonusStartMatch3Level : Window.StartMatch3Level;

    /// <summary>A win pays something that no event knows of.</summary>
    public virtual bool HasPresent => false;

    /// <summary>Explains this kind of level; empty where nothing has to be explained.</summary>
    public virtual Window HelpWindow => Window.Empty;

    /// <summary>What a win pays besides the usual, and the source under which it waits to be shown; null for nothing.</summary>
    public virtual RewardModel? Prize => null;

    public virtual RewardSource PrizeSource => RewardSource.NONE;

    /// <summary>A player who has lost is offered another try. Otherwise he goes back at once, also to a battle that he came from.</summary>
    public virtual bool CanRetry => ViewManager.IsSceneIsMeta(SystemController.ViewManager.GetPrevScene());

    protected static UserGameData Progress => SystemController.User.gameData!;

    public bool CanPlay() => IsFree || LifeController.GetCurrentLives() is var lives && (lives.Value >= Price || lives.GetEndlessTime() > 0);

    /// <summary>Tells that the player has tapped the button that leads to the level.</summary>
    public virtual void ReportTap() { }

    /// <summary>Tells what he does at its start window.</summary>
    /// <param name="subject">The booster that the player has tapped; empty for other actions.</param>
    public virtual void ReportStart(string action, string subject = "") { }

    /// <summary>Takes what is paid before the level begins.</summary>
    public virtual void Pay()
    {
    }

    /// <summary>The player has won the level, which is counted.</summary>
    public virtual void Win()
    {
    }

    /// <summary>The player has left the level without a win.</summary>
    public virtual void GiveUp()
    {
    }

    /// <summary>The player has seen what the level asks for, and does not want to play it now.</summary>
    public virtual void Decline()
    {
    }

    /// <summary>Shows where to get lives, instead of the given window.</summary>
    public virtual void OfferLives(Window withHide) =>
        SystemController.ViewManager.Show<LivesRestoreWindowController, bool>(Window.LivesRestore, true, withHide: withHide);

    protected abstract bool IsCurrent();

    protected static string GetNumberedTitle(string format) => string.Format(CultureInfo.InvariantCulture, format, Progress.GetNextLevel());
}
