using engine.ui.controls;

namespace views;

public static class SliderExtensions
{
    /// <summary>A circle that is filled less than this would show only a sliver.</summary>
    const float MinimumFill = 0.075f;

    /// <summary>Returns 0, or enough to be visible.</summary>
    public static float GetCircleBarFixedValue(float fill, float minimumFill = MinimumFill) => fill == 0 ? 0 : Math.Max(fill, minimumFill);

    public static void SetCircleBarFixedValue(this Slider slider, float fill, float minimumFill = MinimumFill) =>
        slider.Value = GetCircleBarFixedValue(fill, minimumFill);
}
