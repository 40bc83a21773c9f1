using engine.scene;
using model.config;
using views;

namespace level;

/// <summary>A feature that shows an offer next to the windows around a level.</summary>
public interface IOfferBeside
{
    /// <param name="showAgain">Shows the window again.</param>
    /// <returns>The panel, which is part of the window; null without an offer.</returns>
    BaseUIController? OfferBesideStart(Node parent, Window window, Action showAgain);

    void OfferBesideLives(Window window, Action showAgain);
}
