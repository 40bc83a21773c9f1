/*
 * Even rounds place each child at random within 60 units of the origin on both axes; odd rounds
 * pass the same children to the setter that spreads them.
 */
using System.Numerics;
using engine;
using engine.scene;
using views.kit.fitting;

namespace gallery.kit;

/// <summary>Drops icons in a heap and spreads them.</summary>
sealed class Spreading : Repeater
{
    protected override void Show(int round)
    {
        var icons = Node.Children;
        if (round % 2 == 1)
        {
            UIElementsSetter.CheckChildrens(icons, Node);
            return;
        }
        foreach (var icon in icons)
            icon.LocalPosition = new Vector2(Engine.Current.Random.NextSingle() - 0.5f, Engine.Current.Random.NextSingle() - 0.5f) * 120;
    }
}
