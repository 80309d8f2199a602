/*
 * Stands a loop on level ground that runs on beneath it and ends 4 m past the reserved stretch.
 */
using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Game.Scenery.Ramps;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>A loop. Slow riders fall off its top.</summary>
public sealed class Loop : Section
{
    [Range(3, 12)]
    public float Radius = 5f;

    /// <summary>
    /// The textbook entry speed of a loop without friction, the root of 5gr, in km/h and cut to 80
    /// %: a radius of 5 m gives 15.7 m/s or 56 km/h, so about 45.
    /// </summary>
    public override float NeededSpeed => MathF.Sqrt(5f * 9.81f * Radius) * 3.6f * 0.8f;

    public override void Build(LevelDraft draft)
    {
        const float shift = 7f;
        Vector2 start = draft.Pen.Straight(1f).End;
        float foot = start.X + shift + Radius;
        draft.AddRamp("Loop", start with { X = foot }, new RampCreator
        {
            RampParams =
            {
                RampType = RampCreator.RampType.Loop, LoopData = { Radius = Radius, ShiftLength = shift }, Width = 2f, Thickness = 0.1f,
            },
            SupportBeamParams = { CreatSupportBeams = false },
        });
        draft.Reserve(start.X, foot + Radius + shift);
        draft.Pen.Straight(2f * (shift + Radius) + 4f);
    }
}
