using System.Numerics;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.UI;

/// <summary>Moves the content of a scroll view on from frame to frame, and tells when it has moved.</summary>
internal sealed class ScrollMotion : Component
{
    /// <summary>How fast the content follows the wheel, and returns from beyond its edges: the part of the way in a second.</summary>
    private const float Pull = 20f;

    /// <summary>What is left of the speed after a second of gliding.</summary>
    private const float Glide = 0.135f;

    /// <summary>How quickly the speed of a drag forgets what came before, per second.</summary>
    private const float Forgetting = 10f;

    /// <summary>Units per second, and units, that count as standing still.</summary>
    private const float SlowestSpeed = 5f;
    private const float ShortestWay = 0.25f;

    /// <summary>The way that it still has to go after a turn of the wheel.</summary>
    private Vector2 _rest;
    private Rectangle _seenContent;
    private Rectangle _seenView;

    public Vector2 Velocity { get; set; }

    private ScrollView View => (ScrollView)Object;

    public void GlideBy(Vector2 way) => _rest += way;

    public void Stop() => Velocity = _rest = Vector2.Zero;

    protected internal override void OnLateFrame()
    {
        float seconds = World.Clock.UnscaledFrameTime;
        if (View.IsDragged) FollowDrag(seconds);
        else if (_rest != Vector2.Zero) GoRest(seconds);
        else Coast(seconds);

        Rectangle view = View.Viewport.Rect.Area, content = View.ContentArea;
        if (view == _seenView && content == _seenContent) return;
        (_seenView, _seenContent) = (view, content);
        Callbacks.Raise(View.Changed, View.NormalisedPosition, View);
    }

    /// <summary>Keeps in mind how fast the drag is, for the moment in which it ends.</summary>
    private void FollowDrag(float seconds)
    {
        if (seconds <= 0f) return;
        Rectangle content = View.ContentArea;
        Vector2 way = View.Allow(new Vector2(content.X - _seenContent.X, content.Top - _seenContent.Top));
        Velocity = View.HasInertia ? Vector2.Lerp(Velocity, way / seconds, MathF.Min(1f, seconds * Forgetting)) : Vector2.Zero;
    }

    private void GoRest(float seconds)
    {
        Vector2 step = _rest.Length() < ShortestWay ? _rest : _rest * (1f - MathF.Exp(-Pull * seconds));
        _rest -= step;
        View.MoveContent(step);
        Vector2 back = View.FindWayBack();
        View.MoveContent(back);
        if (back != Vector2.Zero) _rest = Vector2.Zero;
    }

    private void Coast(float seconds)
    {
        Vector2 back = View.FindWayBack();
        if (back == Vector2.Zero && Velocity == Vector2.Zero) return;

        Vector2 velocity = Velocity, way = Vector2.Zero;
        for (int axis = 0; axis < 2; axis++)
        {
            float speed = velocity[axis];
            way[axis] = back[axis] != 0f ? SpringBack(back[axis], ref speed, seconds) : GlideOn(ref speed, seconds);
            velocity[axis] = speed;
        }

        Velocity = velocity;
        View.MoveContent(way);
        if (!View.IsElastic) View.MoveContent(View.FindWayBack());
    }

    private float GlideOn(ref float speed, float seconds)
    {
        speed = View.HasInertia && MathF.Abs(speed) > SlowestSpeed ? speed * MathF.Pow(Glide, seconds) : 0f;
        return speed * seconds;
    }

    /// <summary>A spring without swing: it gives way as far as the speed carries the content, and lets it come to rest at the edge.</summary>
    private float SpringBack(float wayBack, ref float speed, float seconds)
    {
        if (!View.IsElastic || (MathF.Abs(wayBack) < ShortestWay && MathF.Abs(speed) < SlowestSpeed))
        {
            speed = 0f;
            return wayBack;
        }

        float kept = MathF.Exp(-Pull * seconds);
        float push = (speed - Pull * wayBack) * seconds;
        speed = (speed - Pull * push) * kept;
        return wayBack + (push - wayBack) * kept;
    }
}
