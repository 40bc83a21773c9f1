using engine.scene;
using views.kit.fitting;

namespace spares.fitting;

/// <summary>Scales a picture that was made for the usual screen so that it covers screens of any shape.</summary>
public sealed class LoaderBackgroundScaler : Component
{
    protected override void OnCreate() =>
        Node.Scale = new(Math.Max(ScreenSize.Ratio / ScreenSize.WideRatio, ScreenSize.WideRatio / ScreenSize.Ratio));
}
