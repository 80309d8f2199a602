using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Bikes;

/// <summary>What a bike and its rider sound like.</summary>
public partial class BikeSoundController : Component
{
    /// <summary>For ghosts that the player follows: lets them be heard.</summary>
    public void Initialize()
    {
    }
}
