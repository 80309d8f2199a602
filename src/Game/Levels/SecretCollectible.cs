using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Levels;

/// <summary>Something hidden in a level that the player can find once.</summary>
public partial class SecretCollectible : Component
{
    /// <summary>Does nothing when it was found before.</summary>
    public void CollectCollectible()
    {
    }
}
