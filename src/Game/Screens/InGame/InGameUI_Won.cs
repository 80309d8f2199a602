using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Screens.InGame;

/// <summary>The page of a level that was won.</summary>
public partial class InGameUI_Won : Component
{
    /// <summary>What the page shows of the run: the gems that it earned, and its stars.</summary>
    public void SetRewardParametersAfterLevel(int gems, int stars)
    {
    }
}
