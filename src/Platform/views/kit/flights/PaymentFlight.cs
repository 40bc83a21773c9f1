using System.Numerics;
using engine;
using engine.scene;
using engine.tasks;

namespace views.kit.flights;

/// <summary>Makes the payment for something fly from its counter to the target.</summary>
public static class PaymentFlight
{
    const int Most = 5;
    const float Interval = 0.12f, Time = 0.75f, Size = 1.2f;

    /// <param name="template">A single item, which is copied.</param>
    /// <param name="parent">Must be drawn above the counter and the target.</param>
    /// <param name="price">The number of items is limited for high prices.</param>
    /// <param name="onLanding">Called for each item.</param>
    /// <returns>Completes when all items have arrived.</returns>
    public static async Task Fly(BaseFlyingObject template, Node parent, Vector2 from, Vector2 to, int price, Action? onLanding = null)
    {
        List<Task> flights = [];
        for (int i = 0; i < Math.Min(price, Most) && parent.Exists; i++)
        {
            flights.Add(FlyOne());
            await Wait.Seconds(Interval);
        }
        await Task.WhenAll(flights);

        async Task FlyOne()
        {
            var thing = template.Node.Clone(parent).Require<BaseFlyingObject>();
            (thing.Node.Position, thing.Node.Scale) = (from, new Vector2(Size));
            if (onLanding != null) thing.AfterFlyEvent += onLanding;
            await thing.Fly(to, roundMul: float.Lerp(0.35f, 0.45f, Engine.Current.Random.NextSingle()), radius: -4, Time).Done;
            thing.Node.Destroy();
        }
    }
}
