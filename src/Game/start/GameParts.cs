using core;
using shop;

namespace start;

/// <summary>Gives access to members of the running game that features cannot reach.</summary>
public static class GameParts
{
    extension(ISystemController game)
    {
        public GameController GameController => ((SystemController)game).GameController;
        public BankController BankController => ((SystemController)game).BankController;
    }
}
