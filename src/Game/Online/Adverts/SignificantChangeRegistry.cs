namespace Korvalo.Game.Online.Adverts;

/// <summary>The changes of the game that a parent may have to agree to. There are none yet.</summary>
public static class SignificantChangeRegistry
{
    public static SignificantChange[] CHANGES { get; internal set; } = [];

    public static SignificantChange? Find(string id) => Array.Find(CHANGES, change => change.Id == id);

    public static SignificantChange? FindByDescription(string description) => Array.Find(CHANGES, change => change.ParentDescription == description);
}
