/*
 * Measures how much of a thing's outline blends into its surroundings, from two pictures by the
 * same camera: one of the whole scene, one of the thing's meshes alone on a clear ground. The
 * alpha of the second serves as a mask that tells which pixels of the first are compared as thing
 * and which as surroundings. Camera settings and layers are changed for the second picture and put
 * back after it.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Forge.Rides;

/// <summary>Tells how well a thing stands out before what lies behind it, as eyes see colours.</summary>
internal static class Outline
{
    private const int Width = 1280;
    private const int Height = 720;

    /// <summary>A layer that nothing else is on.</summary>
    private const int OwnLayer = 30;

    /// <summary>Colours that are closer than this are hard to tell apart in passing.</summary>
    private const float Distinct = 0.12f;

    /// <summary>The share of a thing's outline that is lost before what lies behind.</summary>
    public static float GetLostShare(Camera camera, SceneObject thing)
    {
        byte[] picture = camera.Photograph(Width, Height), alone = PhotographAlone(camera, thing);
        int edge = 0, lost = 0;
        // GetMean reads up to 3 pixels to each side without checking bounds, so this margin must
        // be at least its largest reach.
        for (int y = 3; y < Height - 3; y++)
        {
            for (int x = 3; x < Width - 3; x++)
            {
                // An edge pixel belongs to the thing and has at least one of its four neighbours
                // outside it.
                if (!IsThing(x, y) || (IsThing(x - 1, y) && IsThing(x + 1, y) && IsThing(x, y - 1) && IsThing(x, y + 1))) continue;
                edge++;
                // The pixel itself and that neighbour ensure that both means have something to
                // count. The mask ignores whatever stands in front of the thing, so a covered edge
                // is judged by the colours of its cover.
                if (Vector3.Distance(GetMean(x, y, 1, isThing: true), GetMean(x, y, 3, isThing: false)) < Distinct) lost++;
            }
        }

        // A thing that is out of view has no edge and gives 0, the same as one that stands out all
        // round.
        return edge == 0 ? 0f : (float)lost / edge;

        bool IsThing(int x, int y) => alone[(y * Width + x) * 4 + 3] > 127;

        Vector3 GetMean(int x, int y, int reach, bool isThing)
        {
            Vector3 sum = default;
            int count = 0;
            for (int v = y - reach; v <= y + reach; v++)
            {
                for (int u = x - reach; u <= x + reach; u++)
                {
                    if (IsThing(u, v) != isThing) continue;
                    int at = (v * Width + u) * 4;
                    sum += ToSeen(new Colour(picture[at] / 255f, picture[at + 1] / 255f, picture[at + 2] / 255f));
                    count++;
                }
            }

            return sum / Math.Max(1, count);
        }
    }

    private static byte[] PhotographAlone(Camera camera, SceneObject thing)
    {
        List<Drawable> parts = thing.GetAllInChildren<Drawable>().FindAll(static part => part is MeshDrawable);
        // All layers are read before the first is changed, so that two parts on one object both
        // remember the old one.
        int[] layers = [.. parts.Select(static part => part.Object.Layer)];
        (int mask, CameraClearing clearing, Colour background) = (camera.LayerMask, camera.Clearing, camera.Background);
        foreach (Drawable part in parts) part.Object.Layer = OwnLayer;
        (camera.LayerMask, camera.Clearing, camera.Background) = (1 << OwnLayer, CameraClearing.Colour, Colour.Clear);
        byte[] alone = camera.Photograph(Width, Height);
        (camera.LayerMask, camera.Clearing, camera.Background) = (mask, clearing, background);
        for (int i = 0; i < parts.Count; i++) parts[i].Object.Layer = layers[i];
        return alone;
    }

    /// <summary>Lightness and two axes of colour, evenly spaced to the eye (Oklab).</summary>
    private static Vector3 ToSeen(Colour colour)
    {
        // The weights below apply to linear light, not to the stored colour values.
        Vector4 light = colour.ToLinear();
        float l = MathF.Cbrt(0.4122f * light.X + 0.5363f * light.Y + 0.0514f * light.Z);
        float m = MathF.Cbrt(0.2119f * light.X + 0.6807f * light.Y + 0.1074f * light.Z);
        float s = MathF.Cbrt(0.0883f * light.X + 0.2817f * light.Y + 0.63f * light.Z);
        // White comes out near (1, 0, 0) and black at (0, 0, 0), so Distinct is about an eighth of
        // the way between them.
        return new Vector3(0.2105f * l + 0.7936f * m - 0.0041f * s, 1.978f * l - 2.4286f * m + 0.4506f * s, 0.0259f * l + 0.7828f * m - 0.8087f * s);
    }
}
