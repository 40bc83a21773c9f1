using engine.scene;
using model.config;
using views;

namespace level;

/// <summary>A feature that offers itself beside the windows around a level, as long as it has something to offer.</summary>
public interface IOfferBeside
{
    /// <param name="showAgain">Brings the window back.</param>
    /// <returns>The panel, which is a part of the window; null without an offer.</returns>
    BaseUIController? OfferBesideStart(Node parent, Window window, Action showAgain);

    void OfferBesideLives(Window window, Action showAgain);
}
