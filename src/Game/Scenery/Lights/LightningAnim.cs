using System.Numerics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Scenery.Lights;

/// <summary>Lets a bolt of lightning flicker: its picture runs along it while it grows wider, again and again.</summary>
public sealed class LightningAnim : Component
{
    private const string Picture = "_MainTex";

    /// <summary>How far the picture moves in a sixtieth of a second, as a share of its height.</summary>
    public float speedY = 0.1f;

    /// <summary>By how much the bolt grows in a sixtieth of a second.</summary>
    public float scaleChange = 0.05f;

    /// <summary>Beyond it the bolt is as narrow as at first.</summary>
    public float scaleChangeLimit = 2.5f;

    private float originalXscale = 1f;
    private Material? lightninMat;

    protected override void OnStart()
    {
        lightninMat = Object.Get<MeshDrawable>()?.OwnMaterial;
        originalXscale = Transform.LocalScale.X;
    }

    protected override void OnFrame()
    {
        if (lightninMat is null || !lightninMat.Has(Picture)) return;
        float sixtieths = World.Clock.FrameTime * 60f;
        MovePicture(lightninMat, -speedY * sixtieths);
        float width = Transform.LocalScale.X + scaleChange * sixtieths;
        Transform.LocalScale = Transform.LocalScale with { X = width > scaleChangeLimit ? originalXscale : width };
    }

    private static void MovePicture(Material material, float way)
    {
        Vector4 place = material.GetTiling(Picture);

        // Whole pictures more or less look the same, and large numbers would grow coarse.
        material.SetTiling(Picture, new Vector2(place.X, place.Y), new Vector2(place.Z, (place.W + way) % 1f));
    }
}
