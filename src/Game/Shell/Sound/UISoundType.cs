namespace Korvalo.Game.Shell.Sound;

/// <summary>The sounds of the interface. Lists of clips are in this order.</summary>
public enum UISoundType
{
    Null = 0,
    Button = 1,
    ReceiveCoins = 2,
    ReceiveGems = 3,
    ReceiveParts = 4,
}
