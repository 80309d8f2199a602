using System.Numerics;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.InGame;

/// <summary>Leads to any moment of a drive, from 0 at its start to 1 at its finish. Keys go by the second.</summary>
internal sealed class SeekBar() : Slider("moment")
{
    /// <summary>Of the whole drive.</summary>
    public float Seconds { get; set; } = 1f;

    public void Step(float seconds) => Value += seconds / MathF.Max(Seconds, 1f);

    protected override bool Steer(Vector2 direction)
    {
        if (direction.X != 0f) Step(MathF.Sign(direction.X));
        return direction.X != 0f;
    }
}
