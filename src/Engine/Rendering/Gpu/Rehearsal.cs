namespace Korvalo.Engine.Rendering.Gpu;

/// <summary>
/// While something covers the picture, things of each kind get a frame of their own. Drivers compile a shader when they first draw with it:
/// so the player waits a little for each of them behind the cover, and not long for all together when it opens.
/// </summary>
internal sealed class Rehearsal
{
    private readonly HashSet<(Type Kind, string Shader, Blending Blending)> _known = [];
    private Drawable? _onStage;

    private string _sky = "";

    /// <summary>Looks for somebody in view, or a sky, that has never been drawn the like of. False if there is none.</summary>
    public bool Choose(Picture picture, Camera camera, in Frustum frustum)
    {
        _onStage = null;
        int layers = camera.LayerMask;
        for (int i = 0; i < picture.Drawables.Count && _onStage is null; i++)
        {
            Drawable drawable = picture.Drawables[i];
            if ((layers & (1 << drawable.Object.Layer)) == 0 || !frustum.Overlaps(drawable.FindRoom())) continue;
            Material? material = (drawable as MeshDrawable)?.Material;
            if (_known.Add((drawable.GetType(), material?.Shader ?? "", material?.Blending ?? default))) _onStage = drawable;
        }

        bool hasNewSky = camera.Clearing == CameraClearing.Sky && picture.Atmosphere.Sky.Shader != _sky;
        if (hasNewSky) _sky = picture.Atmosphere.Sky.Shader;
        picture.IsRehearsing |= _onStage is not null;
        return hasNewSky || _onStage is not null;
    }

    public bool Shows(Drawable drawable) => drawable == _onStage;
}
