/*
 * Appends a closed cylinder to a Messi: AddTo lays two rings for the round side, joins them with
 * triangles, then has AddEnd cap both ends with fans that have vertices of their own. Indices
 * count from the vertices already there, so several drums can share one Messi.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Scenery.Building;

namespace Korvalo.Game.Scenery.Stands;

/// <summary>A round block that lies on its side.</summary>
/// <param name="Middle">A place in the world.</param>
/// <param name="Half">From there to the middle of one end.</param>
/// <param name="Down">From there to the lowest place of its round side.</param>
internal readonly record struct Drum(Vector3 Middle, Vector3 Half, Vector3 Down, int Sides, float UvScale)
{
    public void AddTo(Messi messi)
    {
        int first = messi.Vertices.Count;
        foreach (float end in (ReadOnlySpan<float>)[1f, -1f])
        {
            float around = 0f;
            // Sides is included: the last spoke lies on the first again but carries the full way
            // around as its U, so the texture doesn't run backwards over the seam.
            for (int i = 0; i <= Sides; i++)
            {
                Vector3 spoke = GetSpoke(i);
                if (i > 0) around += Vector3.Distance(spoke, GetSpoke(i - 1)) * UvScale;
                messi.Vertices.Add(Middle + Half * end + spoke);
                messi.UVs.Add(new Vector2(around, end > 0f ? 0f : 2f * Half.Length() * UvScale));
            }
        }

        for (int i = 0; i < Sides; i++)
        {
            // A ring holds Sides + 1 vertices: with 8 sides and first at 0, near 0 pairs with far
            // 9.
            int near = first + i, far = near + Sides + 1;
            messi.Tris.AddRange([near, far, near + 1, near + 1, far, far + 1]);
        }

        AddEnd(messi, Half, isFlipped: false);
        AddEnd(messi, -Half, isFlipped: true);
    }

    private Vector3 GetSpoke(int side) => Down.TurnAbout(Half, 360f * side / Sides);

    private void AddEnd(Messi messi, Vector3 end, bool isFlipped)
    {
        int first = messi.Vertices.Count;
        messi.Vertices.Add(Middle + end);
        messi.UVs.Add(Vector2.Zero);
        for (int i = 0; i < Sides; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * i / Sides);
            messi.Vertices.Add(Middle + end + GetSpoke(i));
            messi.UVs.Add(new Vector2(cosine, sine) * (Down.Length() * UvScale));
            int own = first + 1 + i, next = first + 1 + (i + 1) % Sides;
            // Both caps list their rim the same way round, so one swaps two corners to face
            // outwards as well.
            messi.Tris.AddRange(isFlipped ? [next, own, first] : [own, next, first]);
        }
    }
}
