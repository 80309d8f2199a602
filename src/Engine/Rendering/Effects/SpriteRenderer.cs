/*
 * Draws a picture as a single copy of the shared one-metre square, stretched along axes that
 * depend on the facing and the camera. The texture lives in a material of the renderer's own, so
 * sprites do not share one.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.Rendering.Effects;

/// <summary>A picture that stands in the world, around its object's origin.</summary>
public sealed class SpriteRenderer : Drawable
{
    /// <summary>Tints the picture.</summary>
    public Colour Colour = Colour.White;

    /// <summary>In metres; its width follows from the picture.</summary>
    public float Height = 1f;

    public SpriteFacing Facing;

    private readonly Material _material = new("unlit") { Blending = Blending.Transparent, IsTwoSided = true };

    public SpriteRenderer() => CastsShadows = false;

    [Stored]
    public Texture? Texture
    {
        get => _material.Texture;
        set => _material.Texture = value;
    }

    public override Bounds WorldBounds
    {
        get
        {
            Vector3 scale = Vector3.Abs(Transform.Scale);
            // The picture may turn with each camera, so its diagonal is used each way: 3 by 4
            // metres gives 5.
            return Bounds.Around(Transform.Position, new Vector3(new Vector2(Width * scale.X, Height * scale.Y).Length()));
        }
    }

    /// <summary>
    /// A texture of 200 by 100 pixels at height 1 gives 2 metres; without one, the width equals the
    /// height.
    /// </summary>
    private float Width => Texture is { Height: > 0 } texture ? Height * texture.Width / texture.Height : Height;

    protected internal override void Draw(DrawList list)
    {
        if (Texture is not { IsDestroyed: false }) return;
        (Vector3 right, Vector3 up) = Facing.FindAxes(Transform, list.CameraToWorld);
        list.AddCopies(this, Sheet.Mesh, 0, _material, Transform.Position, 1)[0] =
            MeshCopy.At(Transform.Position, right * Width, up * Height, Vector3.Cross(right, up), Colour.ToLinear());
    }
}
