/*
 * Fills a list row with a clan's emblem, name, level and member count, and passes the clan to a
 * callback when either button is tapped.
 */
using core;
using engine.scene;
using engine.text;
using engine.ui.controls;
using model.config;
using views;

namespace clans;

/// <summary>A clan in a list. A tap anywhere on it opens its page.</summary>
public sealed class ClanFindItemPresenter : BaseViewCoreController
{
    [Bound] ClanEmblemComponent _emblemComponent;
    [Bound] Label _clanName, _clanPlayer, _clanLevel;
    [Bound] Button _presenterButton, _viewButton;
    ClanModel? _clanModel;
    Action<ClanModel> _onClick = static _ => { };

    public Node ViewButton => _viewButton.Node;

    public void Init(ClanModel clanModel, Action<ClanModel> onClick)
    {
        (_clanModel, _onClick) = (clanModel, onClick);
        _clanName.Text = RichText.Literal(clanModel.Name);
        _clanPlayer.Text = $"{clanModel.PlayersCount}/{clanModel.MaxPlayers}";
        _clanLevel.Text = LocalizationManager.FormatNumber(clanModel.ClanLevel);
        _emblemComponent.Init(clanModel.Emblem);
    }

    /// <summary>
    /// The handlers are added here and not in Init, so a repeated Init only swaps the clan and
    /// callback that Open reads at the tap.
    /// </summary>
    protected override void OnCreate()
    {
        _presenterButton.Clicked.Add(Open);
        _viewButton.Clicked.Add(Open);
    }

    void Open()
    {
        // A tap before the first Init has no clan to report.
        if (_clanModel != null) _onClick(_clanModel);
    }
}
