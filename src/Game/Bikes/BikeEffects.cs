using Korvalo.Engine.Scenes;
using Korvalo.Game.Data;

namespace Korvalo.Game.Bikes;

/// <summary>Exhaust and dust of a bike.</summary>
public partial class BikeEffects : Component
{
    public void SetDustByTheme(Theme theme)
    {
    }
}
