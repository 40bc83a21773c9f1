using engine.scene;
using spares.hud;

namespace gallery.kit;

/// <summary>Puts a statue and its rewards in a row.</summary>
sealed class StatueShow : Component
{
    [Bound] StatueStatuePresenter _statue;
    [Bound] StatueRewardPresenter _coins;
    [Bound] StatueLiveRewardPresenter _lives;
    [Bound] Node _row;

    protected override void OnFirstFrame()
    {
        _statue.Clone(_row);
        _coins.Clone(_row, 300);
        _lives.Clone(_row, 120);
    }
}
