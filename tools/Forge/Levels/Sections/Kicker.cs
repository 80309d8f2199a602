/*
 * Puts a ramp shaped as an arc of a circle on flat ground: Build draws a short run-up, sets the
 * ramp where that ends, then draws level ground beneath and beyond it, so that no gap opens under
 * the ramp.
 */
using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Scenery.Ramps;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>A built ramp on level ground that throws bikes into the air.</summary>
public sealed class Kicker : Section
{
    /// <summary>Degrees at its upper end.</summary>
    [Range(8, 55)]
    public float Angle = 25f;

    [Range(3, 25)]
    public float Radius = 8f;

    /// <summary>Metres of level ground behind it.</summary>
    [Range(5, 80)]
    public float Landing = 20f;

    public override void Build(LevelDraft draft)
    {
        Vector2 foot = draft.Pen.Straight(1f).End;
        // Run and rise of an arc that starts level and steepens to Angle: 8 m and 25 degrees give
        // about 3.4 m and 0.75 m. The rise also sets the length of the support beams.
        float length = Radius * MathF.Sin(Angle * Rotations.ToRadians), height = Radius * (1f - MathF.Cos(Angle * Rotations.ToRadians));
        draft.AddRamp("Kicker", foot, new RampCreator
        {
            RampParams = { RampType = RampCreator.RampType.Circle, CircleData = { Radius = Radius, InscribedAngle = Angle }, Width = 2.6f, Thickness = 0.12f },
            SupportBeamParams =
            {
                Type = RampCreator.SupportBeams.SupportBeamType.AFork, NumberOfOfStands = 3, VerticalBeamLenght = height, VerticalBeamAngle = 12f,
                BeamWidth = 0.1f, SupportBeamOutsideAmount = 0.2f, DistanceBetweenHorizontalBeams = 0.9f,
            },
        });
        draft.Reserve(foot.X, foot.X + length);
        draft.Pen.Straight(length + Landing);
    }
}
