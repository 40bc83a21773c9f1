using System.Numerics;
using engine;
using engine.scene;
using engine.tasks;

namespace views.kit.flights;

/// <summary>What pays for something flies to it from where it is counted.</summary>
public static class PaymentFlight
{
    const int Most = 5;
    const float Interval = 0.12f, Time = 0.75f, Size = 1.2f;

    /// <param name="template">One of the things, whose copies fly.</param>
    /// <param name="parent">Lies above counter and goal.</param>
    /// <param name="price">However high it is, a few are enough to see it paid.</param>
    /// <param name="onLanding">Called for each.</param>
    /// <returns>Ends when all have arrived.</returns>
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
