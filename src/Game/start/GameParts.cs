using core;
using shop;

namespace start;

/// <summary>What the running game's root holds besides the members that every feature stands on.</summary>
public static class GameParts
{
    extension(ISystemController game)
    {
        public GameController GameController => ((SystemController)game).GameController;
        public BankController BankController => ((SystemController)game).BankController;
    }
}
