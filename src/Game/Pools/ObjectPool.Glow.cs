using System.Collections;
using System.Runtime.CompilerServices;
using Korvalo.Engine.Animation;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes.Looks;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Pools;

/// <content>Bikes that light up in the garage.</content>
public partial class ObjectPool
{
    private const string Glow = "_Emissive";

    /// <summary>Seconds up, and as many down.</summary>
    private const float FlashTime = 0.25f;

    /// <summary>What renderers looked like before their first flash.</summary>
    private readonly ConditionalWeakTable<MeshDrawable, PropertyBlock> originalPropertyBlocks = [];

    private readonly HashSet<MeshDrawable> curveFlashingRenderers = [];

    /// <summary>Lets a glow ripple over a bike, one part in each frame. Only in the menu.</summary>
    /// <param name="flashCurve">Brightness over seconds; without one it is a short flash.</param>
    public void ShowFlashMeshEffectForBike(BikeVisualController bikeVisuals, Curve? flashCurve)
    {
        if (!IMenu.IsOpen) return;
        StartRoutine(Flash(flashCurve, bikeVisuals.ColoredBodyMeshes, bikeVisuals.SecondaryBodyMeshes));
        StartRoutine(Flash(flashCurve, bikeVisuals.ColoredTireMeshes, bikeVisuals.SecondaryTireMeshes));
    }

    private IEnumerator Flash(Curve? curve, params MeshDrawable?[][] lists)
    {
        foreach (MeshDrawable? part in lists.SelectMany(static list => list))
        {
            if (!part.IsAlive()) continue;
            if (curve is { EndTime: > 0f }) FlashAlong(curve, part);
            else FlashOnce(part);
            yield return null;
        }
    }

    private void FlashOnce(MeshDrawable part)
    {
        if (Prepare(part) is not { } block) return;
        World.Tweens.Run(0f, 1f, FlashTime, value => Light(part, block, value)).Loop(1, LoopStyle.PingPong).OnComplete(() => Restore(part));
    }

    private void FlashAlong(Curve curve, MeshDrawable part)
    {
        if (curveFlashingRenderers.Contains(part) || Prepare(part) is not { } block) return;
        curveFlashingRenderers.Add(part);
        World.Tweens.Run(0f, curve.EndTime, curve.EndTime, time => Light(part, block, curve.At(time))).OnComplete(() =>
        {
            curveFlashingRenderers.Remove(part);
            Restore(part);
        });
    }

    /// <summary>A block to light a part with; none for one that glows already.</summary>
    private PropertyBlock? Prepare(MeshDrawable part)
    {
        if (part.Properties is { } present && present.GetColour(Glow).R != 0f) return null;
        PropertyBlock original = originalPropertyBlocks.GetValue(part, static part => part.Properties ?? new PropertyBlock());
        var block = new PropertyBlock();
        block.CopyFrom(original);
        return block;
    }

    private static void Light(MeshDrawable part, PropertyBlock block, float value)
    {
        block.Set(Glow, new Colour(value, value, value));
        part.Properties = block;
    }

    private void Restore(MeshDrawable part)
    {
        if (originalPropertyBlocks.TryGetValue(part, out PropertyBlock? original)) part.Properties = original;
    }
}
