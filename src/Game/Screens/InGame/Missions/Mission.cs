namespace Korvalo.Game.Screens.InGame.Missions;

/// <summary>What the second round of a level can ask for. Players read these names.</summary>
public enum Mission
{
    None = 0,
    FrontFlip = 1,
    BackFlip = 2,
    DoubleFlip = 3,
    TripleFlip = 4,
    Wheelie = 5,
}
