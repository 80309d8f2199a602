namespace Korvalo.Game.Data;

/// <summary>How far one bike is upgraded. Saves hold its fields by their names.</summary>
public sealed class BikeUpgradeLevel
{
    public int Stage;
    public int Acceleration;
    public int Rotation;
    public int TopSpeed;
    public int Jump;
}
