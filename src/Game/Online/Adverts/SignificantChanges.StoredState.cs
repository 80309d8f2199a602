namespace Korvalo.Game.Online.Adverts;

public static partial class SignificantChanges
{
    /// <summary>What the save knows of a change. The numbers are in players' saves.</summary>
    public enum StoredState
    {
        None,
        Requested,
        Approved,
        Denied,
        Acknowledged,
    }
}
