using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Rendering.Effects;

/// <summary>
/// Shows a thing in less and less detail the smaller it looks: one level at a time, and nothing below the last one's size.
/// What stands in several levels is shown in all of them.
/// </summary>
public sealed class LevelOfDetailGroup : Component
{
    /// <summary>A finer level comes back only when the thing has grown by this share, so that none flickers at its border.</summary>
    private const float Patience = 0.06f;

    /// <summary>From the finest on, each with a smaller size than the one before. They may change at any time.</summary>
    public List<DetailLevel> Levels = [];

    private Bounds? _room;
    private int _shown;

    /// <summary>The level that the last camera was shown; as many as there are levels for none of them.</summary>
    public int ShownLevel => _shown;

    /// <summary>Measures the thing anew, after it has got other meshes or drawables.</summary>
    public void RecalculateBounds() => _room = null;

    protected internal override void OnEnabled() => Picture.Add(this);

    protected internal override void OnDisabled() => Picture.Remove(this);

    /// <summary>Hides all levels but one from the camera that begins to draw.</summary>
    /// <param name="turn">The number of that drawing.</param>
    internal void Choose(DrawList view, long turn)
    {
        if (Measure() is not { } room) return;
        _shown = Find(view.SizeOf(room.Through(Transform.LocalToWorld)));
        for (int i = 0; i < Levels.Count; i++) Mark(Levels[i], turn);
        if (_shown < Levels.Count) Mark(Levels[_shown], 0);
    }

    private static void Mark(DetailLevel level, long hiddenIn)
    {
        for (int i = 0; i < level.Drawables.Count; i++) level.Drawables[i].HiddenIn = hiddenIn;
    }

    private int Find(float size)
    {
        int level = 0;
        while (level < Levels.Count && size < Levels[level].Size * (level < _shown ? 1f + Patience : 1f)) level++;
        return level;
    }

    /// <summary>The room of all its drawables in its own space, or none as long as they have no meshes.</summary>
    private Bounds? Measure()
    {
        if (_room is not null) return _room;
        Bounds whole = Bounds.Empty;
        foreach (DetailLevel level in Levels)
        {
            foreach (Drawable drawable in level.Drawables)
            {
                if (drawable.IsAlive() && drawable.Object.World is not null) whole = whole.Include(drawable.FindRoom());
            }
        }

        if (whole.IsEmpty) return null;
        return _room = whole.Through(Transform.WorldToLocal);
    }
}
