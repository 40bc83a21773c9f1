/*
 * Replays a recorded attempt by sending its commands to a screen in their stored order. RunReplay
 * waits for the time of each command by the screen's clock, shortening long pauses. RunCommand
 * then handles the command directly or finds the interface method of that name by reflection.
 * Arguments read from JSON have lost their exact types, so Read converts them to the types that
 * the method expects. A command that fails is logged, and the replay goes on.
 */
using System.Globalization;
using System.Reflection;
using match3.model;
using Newtonsoft.Json.Linq;

namespace match3.rules.autoplay;

partial class AutoplayRecord
{
    /// <summary>Longer pauses before a command are cut to this.</summary>
    const float LongestPause = 4;

    const float LongestFirstPause = 0.5f;

    /// <summary>Seconds after the last command in which the last pieces fall into their cells.</summary>
    const float LastFall = 0.5f;

    /// <summary>
    /// Must stay above Operations, whose initializer uses it: static fields are initialized in
    /// textual order.
    /// </summary>
    static readonly PropertyInfo[] EffectParts = typeof(IGameFieldEffects).GetProperties();

    /// <summary>The possible names of commands: operations that the rules report, and those that the screen records itself.</summary>
    static readonly Dictionary<string, MethodInfo> Operations = EffectParts.SelectMany(part => part.PropertyType.GetMethods())
        .Append(typeof(IGameFieldLogicController).GetMethod(nameof(IGameFieldLogicController.GoalReach))!)
        .Append(typeof(IGameFieldLogicController).GetMethod(nameof(IGameFieldLogicController.PlaceBooster))!)
        .Append(typeof(IGameFieldLogicController).GetMethod(nameof(IGameFieldLogicController.ShowMultiPreLoseAnimation))!)
        .ToDictionary(method => method.Name);

    /// <summary>Completes when the last command has been shown, and all pieces have fallen.</summary>
    public async Task RunReplay(IReplayScreen controller)
    {
        var clock = controller.GetTimeController();
        for (int i = 0; i < Commands.Count; i++)
        {
            // A later command at 10 s with the clock at 3 s gives a wait of 7, of which 3 are
            // skipped and 4 are waited. A command that is already late runs at once. Each wait is
            // measured from the clock, so delays do not add up.
            var wait = Commands[i].Time - (float)clock.Time();
            var excess = wait - (i == 0 ? LongestFirstPause : LongestPause);
            if (excess > 0)
            {
                controller.Log(0, string.Create(CultureInfo.InvariantCulture, $"AutoplayRecord.RunReplay skipped {excess:F2}s"));
                clock.SkipTime(excess);
                wait -= excess;
            }
            if (wait > 0) await clock.Delay(wait);

            try
            {
                RunCommand(controller, Commands[i], clock.Time());
            }
            catch (Exception failure)
            {
                controller.LogError($"AutoplayRecord.RunCommand({Commands[i]}) failed: {failure.Message}");
            }
        }
        await clock.Delay(LastFall);
    }

    static void RunCommand(IReplayScreen controller, Command command, double time)
    {
        var args = command.Args;
        switch (command.Name)
        {
            case LogCommand:
                controller.Log(0, Stamped($"{args[0]}"));
                return;
            case LogErrorCommand:
                controller.LogError(Stamped($"{args[0]}"));
                return;
            case FrameCommand:
                controller.LogFrame(Read<float>(args[0]), Read<float>(args[1]));
                return;
            case nameof(IPieceEffects.FallChip):
                controller.Effects.Pieces.FallChip(ReadStep(args), Read<bool>(args[9]), Read<bool>(args[10]));
                return;
        }

        if (!Operations.TryGetValue(command.Name, out var operation)) throw new InvalidDataException("Wrong command name");
        if (command.Log) controller.Log(0, $"AutoplayRecord.Command {Stamped($"{command}")}");
        var parameters = operation.GetParameters();
        // Values are matched to parameters by position, so the counts must agree.
        if (args.Length != parameters.Length) throw new InvalidDataException($"It takes {parameters.Length} arguments, not {args.Length}");
        var values = parameters.Select((parameter, i) => Read(args[i], parameter.ParameterType)).ToArray();
        // The target is the part of the effects whose type declares the method. The methods
        // appended to Operations one by one belong to the screen itself.
        var screen = Array.Find(EffectParts, part => part.PropertyType == operation.DeclaringType)?.GetValue(controller.Effects) ?? controller;
        // Without DoNotWrapExceptions the caller would log the message of the reflection wrapper,
        // not that of the failure itself.
        operation.Invoke(screen, BindingFlags.DoNotWrapExceptions, null, values, CultureInfo.InvariantCulture);

        string Stamped(string text) => string.Create(CultureInfo.InvariantCulture, $"{time:F2}s: {text}");
    }

    /// <summary>
    /// The indexes follow the order in which Rec flattens a step, so both must change together.
    /// Indexes 9 and 10 hold the two covered flags.
    /// </summary>
    static GameFieldFall.Step ReadStep(object?[] args) => new()
    {
        Number = Read<int>(args[0]),
        StartIndex = Read<int>(args[1]),
        EndIndex = Read<int>(args[2]),
        Direction = Read<GameFieldFall.Direction>(args[3]),
        StartTime = Read<float>(args[4]),
        EndTime = Read<float>(args[5]),
        StartSpeed = Read<float>(args[6]),
        EndSpeed = Read<float>(args[7]),
        Acceleration = Read<float>(args[8]),
    };

    static T Read<T>(object? value) => (T)Read(value, typeof(T))!;

    /// <summary>
    /// Goes through a JSON token, so that a whole number read from a file as a long can become an
    /// int, a float or an enum. FromObject does not accept null, which therefore gets its own
    /// token.
    /// </summary>
    static object? Read(object? value, Type type) => (value == null ? JValue.CreateNull() : JToken.FromObject(value)).ToObject(type);
}
