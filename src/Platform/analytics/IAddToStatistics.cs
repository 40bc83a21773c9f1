namespace analytics;

/// <summary>A feature that has something to say in every event, whatever the event is about.</summary>
public interface IAddToStatistics
{
    void AddTo(BaseStatisticEvent one);
}
