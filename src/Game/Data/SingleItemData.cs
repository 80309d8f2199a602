namespace Korvalo.Game.Data;

/// <summary>Something for the rider to wear.</summary>
public partial class SingleItemData
{
    public string ItemName = "";
}
