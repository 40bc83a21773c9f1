/*
 * Builds filled records by reflection, so that a round trip test notices a member that gets lost.
 * Create chooses a value by type and calls itself through CreateArray and Fill until only simple
 * values are left. The shared _count grows with each call, which makes numbers and texts differ,
 * while booleans are true and enums take their second value. The order of the cases matters, since
 * the special types must be handled before the general cases at the end.
 */
using System.Collections;
using System.Numerics;
using System.Reflection;
using match3.model;
using MessagePack;
using model.config;
using model.content;
using model.events.hub;
using model.events.local;
using model.events.server;
using model.scenario;
using model.user;
using Newtonsoft.Json.Serialization;

namespace tests.user;

/// <summary>Sets every stored member of a record, and of nested ones, to a unique value.</summary>
sealed class RecordFiller
{
    /// <summary>
    /// Gives the members as Json.NET sees them, so those it ignores are left alone.
    /// </summary>
    readonly DefaultContractResolver _contracts = new();
    int _count;

    public T Create<T>() => (T)Create(typeof(T));

    public object Create(Type type)
    {
        _count++;
        // A nullable member gets a real value, because null would not show a loss.
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string)) return $"text {_count}";
        if (type == typeof(bool)) return true;
        if (type == typeof(float)) return _count + 0.5f;
        if (type == typeof(IReward)) return new StarsRewardItem { type = RewardType.stars, stars = _count };
        if (type == typeof(IActiveMiniGame)) return new DressUpData { Type = MiniGamesType.DressUp, CurrentStep = _count };
        if (type == typeof(IActiveLocalEvent)) return new BankEventData { eventType = LocalEventType.BankOffer, startTimestamp = _count };
        if (type == typeof(IActiveHubEvent)) return new FoodEventData { eventType = HubEventType.Food, stageIndex = _count };
        if (type == typeof(IServerActiveEvent)) return Create<RaceEventData>();
        if (type == typeof(IServerActiveAdEvent)) return Create<ClanCascadeAdData>();
        if (type == typeof(ADPlacementState)) return new BankAdPlacementState { Type = AdPlacementType.BankPack, TotalWatchedCount = _count };
        if (type == typeof(AdPlacementData)) return new QuitLevelAdData { Type = AdPlacementType.QuitLevelHigh, Moves = _count };
        if (type == typeof(Vector2)) return new Vector2(_count, 0.5f);
        if (type == typeof(Vector3)) return new Vector3(_count, 0.5f, -1);
        if (type == typeof(StoryPlace)) return new StoryPlace(_count, 1);
        if (type == typeof(Match3MechanicOpenLevel)) return new Match3MechanicOpenLevel(_count, LevelData.Mechanics.BOX);
        if (type.GetCustomAttributes<UnionAttribute>().FirstOrDefault() is { } first) return Create(first.SubType);
        // A first value of 0 would equal the default and hide a loss, so the second is taken, or
        // the only one if there is just one.
        if (type.IsEnum) return Enum.GetValues(type).Cast<object>().Take(2).Last();
        // This covers numeric types. Other structs make ChangeType throw and need a case of their
        // own above.
        if (type.IsValueType) return Convert.ChangeType(_count, type);
        return type.IsArray ? CreateArray(type.GetElementType()!) : Fill(Activator.CreateInstance(type)!);
    }

    Array CreateArray(Type item)
    {
        var array = Array.CreateInstance(item, 1);
        array.SetValue(Create(item), 0);
        return array;
    }

    object Fill(object record)
    {
        var arguments = record.GetType().GetGenericArguments();
        // Maps and lists get one entry, and their own type must carry the generic arguments, as a
        // subclass without them would give an empty array here.
        if (record is IDictionary map) map.Add(Create(arguments[0]), Create(arguments[1]));
        else if (record is IList list) list.Add(Create(arguments[0]));
        else
            foreach (var member in ((JsonObjectContract)_contracts.ResolveContract(record.GetType())).Properties)
                if (member is { Ignored: false, Writable: true }) member.ValueProvider!.SetValue(record, Create(member.PropertyType!));
        return record;
    }
}
