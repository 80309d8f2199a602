namespace Korvalo.Game.Screens.Framework.Widgets;

/// <summary>Offers a shield that keeps the player's rank.</summary>
public sealed class ShieldButtonUI : GenericButton
{
    /// <summary>Tells its listener which of several offers was taken.</summary>
    public int ownIndex;

    public ShieldButtonUI()
    {
        Type = GenericButtonType.Free;
        Icon = "Shield";
    }

    /// <param name="text">Says how long the shield lasts.</param>
    public void SetButton(Action<int> callback, string text)
    {
        Text = text;
        OnClick = () => callback(ownIndex);
    }
}
