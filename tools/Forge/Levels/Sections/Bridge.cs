using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Scenery.Ramps;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>A narrow deck of planks over a pit.</summary>
public sealed class Bridge : Section
{
    [Range(3, 60)]
    public float Length = 12f;

    /// <summary>Metres that its middle hangs lower; below 0 it is an arch.</summary>
    [Range(-5, 5)]
    public float Sag = 0.5f;

    [Range(2, 30)]
    public float Depth = 7f;

    public bool Water;

    /// <summary>A piece that is repeated in place of what the land makes bridges of, as "models/walkway.glb".</summary>
    public string Model = "";

    public override void Build(LevelDraft draft)
    {
        const float overlap = 0.4f;
        Vector2 edge = draft.Pen.Straight(1f).End;
        draft.Dig(Length, 0f, Depth, Water);
        draft.Pen.Straight(1f);
        string piece = Model.Length > 0 || Sag > 0f ? Model : draft.Land.Bridge;
        if (piece.Length > 0)
        {
            draft.AddRun("Bridge", piece, edge - new Vector2(overlap, 0f), new Vector2(Length / 2f + overlap, -Sag), new Vector2(Length + 2f * overlap, 0f));
            return;
        }

        Curve bow = new(new CurveKey(0f, 0f), new CurveKey(0.5f, -MathF.Sign(Sag)), new CurveKey(1f, 0f));
        draft.AddRamp("Bridge", edge - new Vector2(overlap, MathF.Max(0f, Sag)), new RampCreator
        {
            RampParams =
            {
                Length = Length + 2f * overlap, Height = MathF.Abs(Sag), CustomCurve = Sag == 0f ? Curve.Linear() : bow, Width = 1.8f, Thickness = 0.1f,
                OverridePresision = true, TriOptimization_MaxLength = 1f,
                UsePlanks = true, PlankWidth = 0.34f, PlankGap = 0.05f, PlankMaxPositionOffset_ = 0.05f, PlankMaxLengthOffset_ = 0.08f,
            },
            SupportBeamParams = { CreatSupportBeams = false },
        });
    }
}
