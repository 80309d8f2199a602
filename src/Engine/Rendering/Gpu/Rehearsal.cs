namespace Korvalo.Engine.Rendering.Gpu;

/// <summary>
/// While something covers the picture, things of each kind get a frame of their own. Drivers compile a shader when they first draw with it:
/// so the player waits a little for each of them behind the cover, and not long for all together when it opens.
/// </summary>
internal sealed class Rehearsal
{
    private readonly HashSet<(Type Kind, string Shader, Blending Blending)> _known = [];
    private Drawable? _onStage;

    /// <summary>Looks for somebody in view who has never been drawn the like of.</summary>
    public void Choose(Picture picture, int layers, in Frustum frustum)
    {
        _onStage = null;
        for (int i = 0; i < picture.Drawables.Count && _onStage is null; i++)
        {
            Drawable drawable = picture.Drawables[i];
            if ((layers & (1 << drawable.Object.Layer)) == 0 || !frustum.Overlaps(drawable.WorldBounds)) continue;
            Material? material = (drawable as MeshDrawable)?.Material;
            if (_known.Add((drawable.GetType(), material?.Shader ?? "", material?.Blending ?? default))) _onStage = drawable;
        }

        picture.IsRehearsing |= _onStage is not null;
    }

    public bool Shows(Drawable drawable) => drawable == _onStage;
}
