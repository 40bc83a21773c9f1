using engine.ui.controls;

namespace views;

public static class SliderExtensions
{
    /// <summary>A circle that is filled by less would show a mere sliver.</summary>
    const float MinimumFill = 0.075f;

    /// <summary>Nothing at all, or enough to be seen.</summary>
    public static float GetCircleBarFixedValue(float fill, float minimumFill = MinimumFill) => fill == 0 ? 0 : Math.Max(fill, minimumFill);

    public static void SetCircleBarFixedValue(this Slider slider, float fill, float minimumFill = MinimumFill) =>
        slider.Value = GetCircleBarFixedValue(fill, minimumFill);
}
