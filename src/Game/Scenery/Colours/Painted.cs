using Korvalo.Engine.Models;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Scenery.Colours;

/// <summary>Gives its object, and all below it, other colours by the names of their surfaces.</summary>
public sealed class Painted : Component, ISteady
{
    public ColourScheme Colours = new();

    protected override void OnWake() => Colours.Paint(Object);
}
