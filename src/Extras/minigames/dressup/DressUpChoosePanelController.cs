/*
 * Lets the player pick one of the current step's items and confirm it. PrepareLinks clones a
 * presenter for each variant of the running game. A tap leads to Choose, which informs the scene,
 * sends the item flying and brings in the confirm button; Confirm then passes the selected variant
 * to the scene. Both share _currentItemIndex, which is -1 while nothing is selected.
 */
using System.Numerics;
using engine.scene;
using engine.tweens;
using engine.ui.controls;
using tutorial;
using views;

namespace minigames.dressup;

/// <summary>The items to choose from, and a button to confirm the choice. Recreated for every step.</summary>
public sealed class DressUpChoosePanelController : BaseUIController, ITutorialWindowTarget
{
    /// <summary>
    /// WayIn is how far to the right the panel starts and ends; ConfirmPlace is the anchored x at
    /// which the confirm button comes to rest.
    /// </summary>
    const float WayIn = 550, ConfirmPlace = -109, ConfirmTime = 0.3f;

    [Bound] DressUpVariantItemPresenter _item;
    [Bound] Node _content;

    /// <summary>Hidden until an item is selected.</summary>
    [Bound] Button _confirmButton;

    readonly List<DressUpVariantItemPresenter> _variantsPresenters = [];
    int _currentItemIndex = -1;

    static ViewSettingsTemp Settings => ViewSettingsTemp.Current;
    static DressUpMiniGameSceneController Scene => SystemController.ViewManager.GetSceneController<DressUpMiniGameSceneController>()!;

    /// <summary>Restores the selection from before an interruption.</summary>
    public void StateRestore(int index)
    {
        // Needs the presenters from PrepareLinks and a valid index. The scene is not told again,
        // and the button comes in through MakeShowAnimation if the scene asks for it.
        _currentItemIndex = index;
        _variantsPresenters[index].Select();
    }

    /// <summary>Finds an item by the number at the end of the name.</summary>
    public Node? GetTutorialElement(string elementName) =>
        elementName.Contains("Variant", StringComparison.Ordinal) ? _variantsPresenters.ElementAtOrDefault(elementName[^1] - '0')?.Node
        : elementName == "Confirm" ? _confirmButton.Node
        : null;

    protected override void PrepareLinks()
    {
        var game = DressUpMiniGameController.Running!;
        foreach (var (index, variant) in game.GetCurrentStep().Variants.Index())
        {
            var item = _item.Node.Clone(_content).Require<DressUpVariantItemPresenter>();
            item.Node.Name = $"Variant_{index}";
            item.Node.ActiveSelf = true;
            // The icons come from the second pack in the list, so the game must have at least two.
            item.Init(variant, SystemController.ResourceManager.GetSpriteByName(variant.IconKey, game.Proto.EventPacks.InMemoryPacks[1]));
            item.Click += () => Choose(index);
            _variantsPresenters.Add(item);
        }
        _confirmButton.Clicked.Add(Confirm);
    }

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        // Read before the tween moves the panel aside, because this is where it must return to.
        var place = Node.AnchoredPosition;
        sequence.Insert(0, Node.TweenAnchored(place, Settings.PANEL_SHOW_TIME).From(place + Vector2.UnitX * WayIn).WithEase(Settings.PANEL_SHOW_EASE));
        // Appended, so the button follows once the panel has slid in.
        if (Scene.NeedShowAcceptButton) sequence.Append(ShowAcceptButton());
    }

    protected override void MakeHideAnimation(Sequence sequence)
    {
        base.MakeHideAnimation(sequence);
        sequence.Insert(0, Node.TweenBy(Vector2.UnitX * WayIn, Settings.PANEL_HIDE_TIME).WithEase(Settings.PANEL_HIDE_EASE));
    }

    void Choose(int index)
    {
        // Tapping the selected item again would otherwise repeat the flight and the call to the
        // scene.
        if (index == _currentItemIndex) return;
        _currentItemIndex = index;
        var chosen = _variantsPresenters[index];
        Scene.ChooseVariantClick(chosen.Variant, index);
        chosen.Fly(Node.Parent!, Scene.GetPlace(chosen.Variant), DressUpMiniGameSceneController.FlightTime);
        ShowAcceptButton();
        foreach (var item in _variantsPresenters)
            if (item != chosen) item.DeSelect();
        chosen.Select();
        if (TutorialController.IsTutorialActive) TriggerCustomEvent("VariantClicked");
    }

    void Confirm()
    {
        if (_currentItemIndex < 0) return;
        int index = _currentItemIndex;
        // Cleared before the scene is called, so that a second tap on the button returns above
        // instead of confirming twice.
        _currentItemIndex = -1;
        Scene.ConfirmVariantClick(_variantsPresenters[index].Variant, index);
    }

    /// <summary>
    /// The target is an absolute place, so calling this again for each new choice leaves the button
    /// where it is.
    /// </summary>
    Tween ShowAcceptButton() => _confirmButton.Node.TweenAnchoredX(ConfirmPlace, ConfirmTime).WithEase(Ease.OutBack);
}
