/*
 * Lets the player pick a clan emblem and hands the choice back to the form in the window
 * parameters. BeforeShow clones one cell per configured emblem and ticks the form's current one,
 * and MakeShowAnimation then pops up those cells. Taps only change _selectedEmblem and the ticks;
 * Leave, reached from both buttons, writes the choice to the form, saves the form and opens the
 * window the player came from.
 */
using System.Numerics;
using clans.tabs;
using core;
using engine.scene;
using engine.tweens;
using engine.ui.controls;
using model.config;
using views;

namespace clans;

/// <summary>All emblems for clans.</summary>
public sealed class ClanEmblemWindowController : BaseUIController<ClanEmblemWindowParameters>
{
    const string Statistic = "clans_emblem_list";
    const float PopTime = 0.3f, PopStep = 0.05f;

    readonly List<ClanEmblemPresenter> _emblems = [];
    [Bound] ClanEmblemPresenter _clanEmblemPresenter;
    [Bound] Node _emblemGrid;
    [Bound] Button _closeButton, _selectButton;
    [Bound] int _columns = 5;
    ClanEmblemWindowParameters? _parameters;
    string _selectedEmblem = "";

    static ClansController Clans => Features.Get<ClansController>();

    public override Task Hide()
    {
        Report("hide");
        return base.Hide();
    }

    protected override void BeforeShow(ClanEmblemWindowParameters? argument)
    {
        _parameters = argument;
        _selectedEmblem = argument?.Data.EmblemField ?? "";
        foreach (var emblem in SystemController.SystemModel.ClansModel.ClanEmblems)
        {
            var cell = _clanEmblemPresenter.Node.Clone(_emblemGrid).Require<ClanEmblemPresenter>();
            cell.Setup(emblem.Id, emblem.Id == _selectedEmblem, Select);
            _emblems.Add(cell);
        }
    }

    protected override void HandleArguments(ClanEmblemWindowParameters? argument) => Report("show");

    protected override void PrepareLinks()
    {
        _closeButton.Clicked.Add(Leave);
        _selectButton.Clicked.Add(Leave);
    }

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        // The delay depends on the column alone, so cells below each other pop together: with 5
        // columns, index 7 is in column 2 and starts at 0.3 + 2 * 0.05 = 0.4 seconds.
        foreach (var (index, emblem) in _emblems.Index())
            sequence.Insert(PopTime + index % _columns * PopStep, emblem.Node.TweenScale(1, PopTime).From(Vector2.Zero).WithEase(Ease.OutBack));
    }

    void Select(ClanEmblemPresenter chosen)
    {
        if (chosen.Emblem == _selectedEmblem) return;
        _selectedEmblem = chosen.Emblem;
        foreach (var emblem in _emblems) emblem.Select(emblem == chosen);
        Report("select");
    }

    void Leave()
    {
        Report("close");
        // Without parameters there is no form to fill and no window to return to, so the window
        // just closes.
        if (_parameters is not var (data, from))
        {
            Close();
            return;
        }
        // Must come before saving and before the next window opens, as both use the form.
        data.EmblemField = _selectedEmblem;
        Clans.SaveTabData(typeof(CreateClanTabController), data);
        if (from == Window.ClanWindow) ClansWindowController.Open(fromMeta: false, withHide: ThisWindow);
        else SystemController.ViewManager.Show(from, withHide: ThisWindow);
    }

    void Report(string action) => Clans.SendStatistic(Statistic, action, str5: _selectedEmblem);
}
