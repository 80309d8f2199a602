using System.Numerics;
using Korvalo.Engine.Rendering;

namespace Korvalo.Engine.UI.Painting;

/// <summary>Draws the panels that stand in a world into the picture of each camera.</summary>
internal sealed class PanelPainter
{
    /// <summary>Taken for the height of all pictures: on those with more pixels, smooth edges only have more room than they need.</summary>
    private const float FewestRows = 540f;

    private readonly World _world;
    private readonly UIRenderer _renderer;
    private readonly Painter _painter = new();

    public PanelPainter(World world, UIRenderer renderer)
    {
        _world = world;
        _renderer = renderer;
        world.Picture.CameraEnded += Paint;
    }

    private void Paint(Camera camera)
    {
        Matrix4x4 toPicture = camera.View * camera.Projection;
        for (int i = 0; i < _world.UI.Panels.Count; i++)
        {
            WorldPanel panel = _world.UI.Panels[i];
            float ahead = Vector3.Dot(panel.Transform.Position - camera.Transform.Position, camera.Transform.Forward);
            if (ahead < camera.NearDistance || (camera.LayerMask & (1 << panel.Object.Layer)) == 0) continue;

            LayoutPass.Run(panel.Content);
            _painter.Clear();
            PaintPass.Run(panel.Content, _painter);
            float pixelsPerMetre = camera.Projection.M22 * 0.5f * FewestRows / ahead;
            _renderer.DrawInWorld(_painter, panel.ToWorld(camera.Transform.LocalToWorld) * toPicture, panel.UnitsPerMetre / pixelsPerMetre);
        }
    }
}
