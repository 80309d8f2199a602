using System.Numerics;
using Korvalo.Game.Terrain.Generator;

namespace Korvalo.Game.Terrain.Lofts;

/// <summary>All that a sculpted body is built from. It must be sound: nothing here is checked again.</summary>
/// <param name="Surface">Its size before it was sculpted, and how it looks. Each step of density halves its triangles.</param>
/// <param name="TopOffsets">One for each corner above.</param>
/// <param name="BottomOffsets">One for each corner below.</param>
/// <param name="Faces">The top, the bottom, and all sides around.</param>
public sealed record WebPlan(SurfaceShape Surface, Vector3[] TopOffsets, Vector3[] BottomOffsets, WebFace[] Faces)
{
    public const int WEB_FACE_TOP = 0;
    public const int WEB_FACE_BOTTOM = 1;
    public const int WEB_FACE_SIDE0 = 2;

    public const int MostDensity = 8;

    public WebPlan WithDensity(int density) => this with { Surface = Surface with { Density = density } };

    /// <summary>It is rough, and not only sculpted.</summary>
    public bool WebFaceNoisy(int slot) => Surface.HasNoise && (Surface.Noise.AffectAllSides || Faces[slot].Enabled);

    /// <summary>It is divided finely.</summary>
    public bool IsActive(int slot) => Surface.Colours.ReceivesVertexLight || Faces[slot].Enabled || WebFaceNoisy(slot);
}
