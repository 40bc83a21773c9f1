/*
 * Walks through the whole configuration and the mini-games and lists every name that refers to
 * nothing. The constructor collects the known names and registers the rules; FindMissing then
 * starts Follow, which goes down through dictionaries, lists and records. Texts go to FollowNames,
 * which finds their rule, and names that need several members come from FindWanted. Both end in
 * Check, which turns each unknown name into a message with its path. An empty result means that no
 * missing name was found.
 */
using System.Collections;
using model.config;
using model.content;
using model.events.hub;
using model.scenario;
using model.tutorial;
using Newtonsoft.Json.Serialization;
using Rule = System.Func<string, System.Collections.Generic.IEnumerable<tests.records.Wanted>>;

namespace tests.records;

/// <summary>A name that must exist among things of its kind.</summary>
sealed record Wanted(string Kind, ICollection<string> Known, string Name);

/// <summary>
/// Checks that every name in a record refers to something that exists. The meaning of each text must be defined here, so that new ones cannot remain
/// unchecked.
/// </summary>
sealed partial class References
{
    /// <summary>
    /// Supplies the members of a record as the JSON library sees them, so the walk covers what is
    /// loaded and saved.
    /// </summary>
    readonly DefaultContractResolver _contracts = new();
    /// <summary>
    /// The key is the type for which a rule was declared, which may be a base type of the record,
    /// and the C# name of the member.
    /// </summary>
    readonly Dictionary<(Type, string), Rule> _rules = [];
    readonly GameContent _content;
    readonly SystemModel _configuration;
    readonly List<HubEventStage> _stages;
    readonly List<FoodEventStage> _kitchens;

    /// <summary>For texts that name one of these things in many records.</summary>
    readonly Rule _quest, _territory, _building, _card, _pack, _product, _portrait, _event;

    /// <summary>
    /// The order matters: _stages feeds _kitchens, which feeds _building, and the shared rules must
    /// be ready before the Explain methods, which store their values and would otherwise store
    /// null.
    /// </summary>
    public References(GameContent content)
    {
        (_content, _configuration) = (content, content.Configuration);
        var territories = _configuration.WorldModel.Territories;
        _stages = [.. _configuration.HubEventsModel.Events.SelectMany(found => found.Stages)];
        _kitchens = [.. _stages.OfType<FoodEventStage>()];
        _quest = Among("quest", [.. _configuration.Quests.QuestModel.Quests.Select(quest => quest.id)]);
        _territory = Among("territory", [.. territories.Select(territory => territory.ID)]);
        // Joins the buildings of the town with those of the kitchens, so one rule serves both.
        _building = Among("building", [.. territories.Concat(_kitchens.Select(kitchen => kitchen.TerritoryModel!))
            .SelectMany(territory => territory.AvailableBuildings).Select(building => building.ID)]);
        _card = Among("card", [.. _configuration.CollectiblesModel.GetAllCollectibles().Select(card => card.Id)]);
        _pack = Among("pack of the shop", [.. _configuration.BankModel.Goods.Select(pack => pack.PackId)]);
        // Uses the same goods as _pack but knows them by Id instead of PackId.
        _product = Among("product of the store", [.. _configuration.BankModel.Goods.Select(pack => pack.Id)]);
        _portrait = Among("portrait", [.. _configuration.ProfileModel.Icons.Select(icon => icon.IconId)]);
        // Local events and hub events form one set, because a reference may name either.
        _event = Among("event",
            [.. _configuration.EventsModel.Events.Select(found => found.Id), .. _configuration.HubEventsModel.Events.Select(found => found.Id)]);

        ExplainShop();
        ExplainTown();
        ExplainTalk();
        ExplainTutorials();
        ExplainScreenplays();
        ExplainFeatures();
        ExplainServerEvents();
        ExplainLocalEvents();
        ExplainHub();
        ExplainMiniGames();
        ExplainSettings();
    }

    /// <summary>Returns the names in members whose meaning depends on others of the record.</summary>
    IEnumerable<Wanted> FindWanted(object record)
    {
        switch (record)
        {
            // Someone called "anna" with the mode "idle" needs the view "anna_idle".
            case PersonageAnimationScenarioStep move: return [new("view", _content.Views, $"{move.personageId}_{move.AnimationMode}")];
            case BubbleModel { PersonageId.Length: > 0 } bubble:
                return View(bubble.BubbleType == BubbleType.Dialog ? "{0}_full" : "{0}")(bubble.PrefabName);
            // The skins are values of a dictionary. Follow stops at such strings without looking
            // for a rule, so they are checked here.
            case DressUpModel { DefaultSkins: var worn }: return worn.Values.SelectMany(Among("skin", _content.Skins).Invoke);
            case DressUpVariantModel { Skins: var worn }: return worn.Values.SelectMany(Among("skin", _content.Skins).Invoke);
            // The target "any" names nothing in particular and is passed over. For the others the
            // type of the condition selects the set, and types not listed demand nothing.
            case CompleteCondition { target: not "any" } end:
                return end.type switch
                {
                    CompleteCondition.ConditionType.openWindow or CompleteCondition.ConditionType.closeWindow or CompleteCondition.ConditionType.showWindow
                        or CompleteCondition.ConditionType.fullCloseWindow =>
                        [new("window", Enum.GetNames<Window>(), end.target)],
                    CompleteCondition.ConditionType.openPanel or CompleteCondition.ConditionType.closePanel =>
                        [new("panel", Enum.GetNames<UiPanel>(), end.target)],
                    CompleteCondition.ConditionType.openScene or CompleteCondition.ConditionType.hidingScene =>
                        [new("scene", Enum.GetNames<Scene>(), end.target)],
                    CompleteCondition.ConditionType.completeQuest => _quest(end.target),
                    _ => [],
                };
            case TutorialStepAction { target.Length: > 0 } action:
                // Showing an object needs two things at once: the view in target and the group of
                // content in param. In other actions only the target is checked, against windows,
                // panels and scenes together.
                return action.type == TutorialStepAction.ActionType.showGameObject
                    ? [new("view", _content.Views, action.target), new("group of content", _content.Groups, action.param)]
                    // The tower starts its tutorial itself, without a window.
                    : [new("window, panel or scene",
                        [.. Enum.GetNames<Window>(), .. Enum.GetNames<UiPanel>(), .. Enum.GetNames<Scene>(), "SkillEventController"], action.target)];
            default: return [];
        }
    }

    /// <summary>Returns the names that do not exist, with the place where they are used.</summary>
    public IEnumerable<string> FindMissing() => Follow(_content.Configuration, "").Concat(Follow(_content.MiniGames.Values.ToArray(), "minigames")).Distinct();

    /// <summary>
    /// The path grows with each step, as in "BankModel.Goods[3]", and serves only the messages.
    /// Records must not lead back to themselves, since visited ones are not remembered.
    /// </summary>
    IEnumerable<string> Follow(object? value, string path)
    {
        switch (value)
        {
            // Must stand before the next case, which would otherwise swallow the value as a plain
            // enum.
            case ResourceGroup group and not ResourceGroup.none: return Check(
                group.ToString(), [new("group of content", _content.Groups, group.ToString())], path);
            case null or string or Enum or ValueType: return [];
            case IDictionary map: return map.Keys.Cast<object>().SelectMany(key => Follow(map[key], $"{path}[{key}]"));
            case IList list: return list.Cast<object>().SelectMany((item, index) => Follow(item, $"{path}[{index}]"));
        }
        var missing = Check(value.GetType().Name, FindWanted(value), path);
        // The cast throws for a type that the library does not treat as an object, such as a set
        // of numbers. A new kind of collection therefore needs its own case above.
        foreach (var member in ((JsonObjectContract)_contracts.ResolveContract(value.GetType())).Properties)
        {
            // Ignored, read-only and write-only members are skipped, so computed properties are
            // not followed.
            if (member is not { Ignored: false, Readable: true, Writable: true }) continue;
            // The root has an empty path, which would leave a dot in front of the first member.
            string place = $"{path}.{member.UnderlyingName}".TrimStart('.');
            object? content = member.ValueProvider!.GetValue(value);
            // Texts must be caught here, where their record and member are still known; Follow
            // itself returns nothing for a string. A null goes to Follow and ends there.
            missing = missing.Concat(
                content is string or IEnumerable<string> ? FollowNames(content, value.GetType(), member.UnderlyingName!, place) : Follow(content, place));
        }
        return missing;
    }

    IEnumerable<string> FollowNames(object content, Type record, string member, string place)
    {
        // Empty texts count as no reference. A member without a rule is thus reported only once it
        // holds a filled text.
        var names = (content as IEnumerable<string> ?? [(string)content]).Where(static name => name.Length > 0).ToArray();
        if (names.Length == 0) return [];
        // Climbs from the record's own type to its bases and takes the first rule found, so a
        // derived type can override its base.
        for (var type = record; type != null; type = type.BaseType)
            if (_rules.TryGetValue((type, member), out var rule)) return names.SelectMany(name => Check(name, rule(name), place));
        // Has no path, so Distinct in FindMissing reduces many such records to one message.
        return [$"{record.Name}.{member} is a text that {nameof(References)} does not explain"];
    }

    /// <summary>
    /// A result reads like "BankModel.Goods[3].SpriteName = coin: there is no picture 'coin'". The
    /// name is the text as written, while the quoted one is what the rule made of it.
    /// </summary>
    static IEnumerable<string> Check(string name, IEnumerable<Wanted> wanted, string place) =>
        wanted.Where(static thing => !thing.Known.Contains(thing.Name)).Select(thing => $"{place} = {name}: there is no {thing.Kind} '{thing.Name}'");

    void Explain<T>(Rule rule, params string[] members)
    {
        // Add throws if the same member of a type is explained twice, so two rules cannot silently
        // replace each other.
        foreach (string member in members) _rules.Add((typeof(T), member), rule);
    }

    static IEnumerable<Wanted> Free(string name) => [];
    /// <summary>
    /// Without forms the name is sought as it is. With several, each form yields its own demand and
    /// all must be met.
    /// </summary>
    static Rule Among(string what, ICollection<string> known, params string[] forms) =>
        name => (forms is [] ? ["{0}"] : forms).Select(form => new Wanted(what, known, string.Format(form, name)));

    Rule Text(params string[] forms) => Among("text", _content.Texts, forms);
    Rule Picture(params string[] forms) => Among("picture", _content.Pictures, forms);
    Rule View(params string[] forms) => Among("view", _content.Views, forms);
    /// <summary>
    /// For the prefix "_f" and a count of 2, FindEventLevel receives "1_f" and "2_f", and the names
    /// it returns must be levels.
    /// </summary>
    IEnumerable<Wanted> EventLevels(string prefix, int count) =>
        Enumerable.Range(1, count).SelectMany(number => Level(_content.FindEventLevel(number + prefix)));
    IEnumerable<Wanted> Level(string name) => [new("level", _content.Levels, name)];
}
