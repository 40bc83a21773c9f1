/*
 * Reports chosen milestones to the attribution service and keeps the service's answer about the
 * source of the installation in the player's statistics. Init gets that answer, updates the level
 * segments and then counts days; the overridden methods filter by level or count. Events pass
 * through Track, which does not wait, to Send, which numbers them, writes their parameters as JSON
 * and handles failures. The last reported day and the bank flags are part of the player's data,
 * while the event number is kept in the preferences.
 */
using System.Globalization;
using analytics;
using engine;
using engine.tasks;
using model.config;
using model.user;
using Newtonsoft.Json;

namespace services.milestones;

/// <summary>Reports some milestones to the attribution service, which knows where the player came from. Segments use that information.</summary>
public sealed class AttributionController(IAttributionService service) : MilestoneFollower
{
    const string Category = "apps_flyer", SendCountKey = "AppsFlyerSendCountKey";

    static readonly int[] EnterDays = [0, 1, 2, 3, 7, 14, 21, 30], LevelStarts = [6, 10, 20, 50, 100];

    static UserStatisticData Statistics => SystemController.User.statisticData;
    static UserAppsFlyerData Data => Statistics.appsFlyerData;

    public async Task Init()
    {
        try
        {
            string source = await service.Start(Statistics.userId);
            if (StatisticController.IsInstall) Track("af_complete_registration", ("af_registration_method", ""));
            // The source has to be stored before the segments are updated, because their
            // conditions read it from there.
            Data.attribution = RecordJson.Read<AppsFlyerAttribution>(source);
            SystemController.SegmentationController.Update(SegmentationEntityType.levels);
        }
        catch (Exception failure)
        {
            Log.Failure(failure, "Where the install came from");
            StatisticController.SendActionsEvent(Category, "onConversionDataFail", failure.Message);
            // Segment conditions read fields of this object, so a failure leaves an empty one. An
            // exception from the segment update ends here too and replaces a source that was
            // already read.
            Data.attribution = new AppsFlyerAttribution();
        }
        CountDays();
    }

    public override void OnLevelStart(int completed)
    {
        // The level being started is the one after the highest completed: with 5 completed,
        // af_level_start_6 is sent.
        if (LevelStarts.Contains(completed + 1)) Track($"af_level_start_{Write(completed + 1)}");
    }

    public override void OnLevelWin(int level)
    {
        if (level == 20 && IsFirstDay) Track("af_level_20_win_24h");
        Track("af_level_achieved", ("af_level", Write(level)));
    }

    public override void OnMoneySpent(int count)
    {
        if (count is 1 or 5 && IsFirstDay) Track($"af_virtual_purchase_{Write(count)}_24h");
    }

    public override void OnPurchaseConfirmed(float value, string currency, string goodsId)
    {
        // The invariant culture writes a decimal point in every locale, as in 4.99.
        string price = value.ToString(CultureInfo.InvariantCulture);
        Track("af_purchase", ("af_content_id", goodsId), ("af_price", price), ("af_currency", currency), ("af_revenue", price));
    }

    public override void OnBankOpen() => TrackOnce("bankOpen", ref Data.sendCountBankOpen);
    public override void OnBankShow() => TrackOnce("bankShow", ref Data.sendCountBankShow);
    public override void OnBankMore() => TrackOnce("bankMore", ref Data.sendCountBankMore);

    static string Write(int number) => number.ToString(CultureInfo.InvariantCulture);

    static void Save() => SystemController.UserController?.SaveUserData().Forget();

    /// <summary>Returns the next id. After the highest one, they start again at 1.</summary>
    static int TakeNextId()
    {
        var preferences = Engine.Current.Preferences;
        // The first id is 1, as a missing entry reads as 0. Starting again avoids an overflow to
        // negative numbers.
        int last = preferences.GetInt(SendCountKey, 0), next = last == int.MaxValue ? 1 : last + 1;
        preferences.Set(SendCountKey, next);
        return next;
    }

    void CountDays()
    {
        int day = Statistics.GetLifeTimeInDay();
        if (EnterDays.Contains(day)) Track($"af_enter_{Write(day)}_day");
        // Limits af_login to days later than the last one reported: with 3 stored, day 3 stops
        // here and day 4 passes. Day 0 never passes. The af_enter event above does not depend on
        // this check.
        if (day <= Math.Max(Data.lastSendLtValue, 0)) return;
        Data.lastSendLtValue = day;
        Track("af_login", ("lt", Write(day)));
        Save();
    }

    void TrackOnce(string eventType, ref int count)
    {
        // The count acts as a flag within the player's data. It is set before sending, so an event
        // that fails is not repeated.
        if (count > 0) return;
        count = 1;
        Track(eventType);
        Save();
    }

    void Track(string eventType, params (string Key, string Value)[] parameters) => Send(eventType, parameters).Forget();

    async Task Send(string eventType, (string Key, string Value)[] parameters)
    {
        // Taken before the first await, so ids follow the order of the calls. A lost event still
        // uses up its id.
        int id = TakeNextId();
        // For af_login on day 4 this gives {"arguments":[{"key":"lt","value":"4"}]}.
        string? data = parameters.Length == 0 ? null
            : JsonConvert.SerializeObject(new { arguments = parameters.Select(static one => new { key = one.Key, value = one.Value }) });
        try
        {
            await service.SendEvent(eventType, data, id);
        }
        catch (Exception failure)
        {
            Log.Failure(failure, $"The event '{eventType}' is lost");
            StatisticController.SendActionsEvent(Category, "onSendPurchaseEventFail", id, failure.Message);
        }
    }
}
