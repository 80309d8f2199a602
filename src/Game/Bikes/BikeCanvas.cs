using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Bikes;

/// <summary>The name and flag above an opponent.</summary>
public partial class BikeCanvas : Component
{
    /// <param name="flag">Two letters for the country.</param>
    public void Set(string? name, string? flag)
    {
    }
}
