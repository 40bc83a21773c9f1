/*
 * Every round launches a number of clones from the source to the target, one after another. The
 * model itself stays hidden and serves only as a template. Send starts a flight, whose event calls
 * Count to bounce the target and raise the amount, and whose completion destroys the clone.
 */
using System.Numerics;
using engine;
using engine.scene;
using engine.text;
using engine.tweens;
using views.kit.flights;
using views.kit.recipes;

namespace gallery.kit;

/// <summary>Lets things fly in a curve to a counter, which reacts to each.</summary>
sealed class Collector : Repeater
{
    [Bound] Node _model, _source, _target;
    [Bound] Label? _amount;
    [Bound] int _flights = 5;

    /// <summary>Height and flatness of the curve, and the seconds that it takes.</summary>
    [Bound] float _roundMul = 0.4f, _radius = 4, _duration = 0.75f;

    int _collected;

    protected override void OnCreate() => _model.ActiveSelf = false;

    protected override void Show(int round)
    {
        for (int i = 0; i < _flights; i++) To.Call(i * 0.13f, Send).WithTarget(this);
    }

    void Send()
    {
        var flying = _model.Clone(_model.Parent).Require<BaseFlyingObject>();
        flying.Node.ActiveSelf = true;
        var random = Engine.Current.Random;
        // Scatters the starts by up to 30 units on each axis, so the clones do not all follow the
        // same line.
        flying.Node.Position = _source.Position + new Vector2(random.NextSingle() - 0.5f, random.NextSingle() - 0.5f) * 60;
        flying.AfterFlyEvent += Count;
        flying.Fly(_target.Position, _roundMul, _radius, _duration).OnComplete(flying.Node.Destroy);
    }

    void Count()
    {
        // Ends a bounce that is still running, as the next thing may arrive before it is over.
        Engine.Current.Tweens.Complete(_target);
        ReadyToUseAnimations.DoBounceInSequence(_target, new Vector2(1.25f));
        // Arguments are evaluated from left to right, so the first arrival counts from 0 to 50 and
        // the second from 50 to 100.
        if (_amount != null) ReadyToUseAnimations.AnimateTextValueChange(_amount, _collected * 50, ++_collected * 50);
    }
}
