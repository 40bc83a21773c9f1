namespace analytics;

/// <summary>A feature that adds data to every event.</summary>
public interface IAddToStatistics
{
    void AddTo(BaseStatisticEvent one);
}
