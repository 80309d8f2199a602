using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Screens.Menus.Settings;

/// <summary>Shows how far the download of a pack has come.</summary>
public partial class AssetDeliveryUI : Component
{
    public void SetData(string packKey)
    {
    }
}
