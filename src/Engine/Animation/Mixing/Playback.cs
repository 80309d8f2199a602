using Korvalo.Engine.Maths;

namespace Korvalo.Engine.Animation.Mixing;

/// <summary>A clip, or several in step, on its way through time. Used again for others once it is over.</summary>
internal sealed class Playback
{
    private readonly List<(float At, BoundClip Clip)> _points = [];
    private float _fade;
    private float _speed;
    private float _heard;
    private bool _isNew;

    /// <summary>How much of its clip it has played: beyond 1 where that goes round.</summary>
    public float Played { get; private set; }

    /// <summary>How far it is through its clip, from 0 to 1.</summary>
    public float Progress => IsLooping ? Played - MathF.Floor(Played) : MathF.Min(Played, 1f);

    /// <summary>How far it has faded in, from 0 to 1.</summary>
    public float Share { get; private set; }

    /// <summary>The parameter that decides between its clips, if there are several.</summary>
    public int NumberId { get; set; }

    public float Number { get; set; }

    /// <summary>Seconds from its start to its end.</summary>
    public float Length
    {
        get
        {
            if (_points.Count == 0) return 0f;
            (int low, int high, float between) = FindClips();
            return float.Lerp(_points[low].Clip.Clip.Length, _points[high].Clip.Clip.Length, between);
        }
    }

    private bool IsLooping => _points.Count > 0 && _points[0].Clip.Clip.IsLooping;

    /// <summary>Begins with no clip and shows itself in full after so many seconds.</summary>
    public void Begin(float fade, float speed)
    {
        _points.Clear();
        _fade = fade;
        _speed = speed;
        _heard = -1f;
        _isNew = true;
        Played = 0f;
        Share = fade > 0f ? 0f : 1f;
    }

    public void Add(float at, BoundClip clip) => _points.Add((at, clip));

    /// <summary>Goes to another moment of its clip.</summary>
    public void Seek(float progress)
    {
        Played = progress;
        _heard = progress;
    }

    /// <summary>Moves on, but for its first frame, which shows its start.</summary>
    public void Advance(float seconds)
    {
        if (_isNew) seconds = 0f;
        _isNew = false;
        if (Share < 1f) Share = MathF.Min(1f, Share + seconds / _fade);
        float length = Length;
        Played = length > 0f ? Played + seconds * _speed / length : 1f;
    }

    /// <summary>Adds what its clip has called for since the last time.</summary>
    public void Listen(List<string> due)
    {
        if (_points.Count == 0) return;
        (int low, int high, float between) = FindClips();
        AnimationClip clip = _points[between < 0.5f ? low : high].Clip.Clip;
        for (int i = 0; i < clip.Cues.Count; i++)
        {
            float time = clip.Length > 0f ? clip.Cues[i].Time / clip.Length : 0f;
            if (IsLooping && time <= _heard) time += MathF.Floor(_heard - time) + 1f;
            if (time > _heard && time <= Played) due.Add(clip.Cues[i].Operation);
        }

        _heard = Played;
    }

    public void Mix(ClipMixer mixer)
    {
        if (_points.Count == 0) return;
        (int low, int high, float between) = FindClips();

        // Laid over one another, these two shares look like one clip between the two.
        float seen = Numbers.SmoothStep(Share);
        float upper = seen * between;
        if (upper < 1f) Mix(mixer, _points[low].Clip, (seen - upper) / (1f - upper));
        Mix(mixer, _points[high].Clip, upper);
    }

    private void Mix(ClipMixer mixer, BoundClip clip, float share) => mixer.Add(clip, Progress * clip.Clip.Length, share);

    private (int Low, int High, float Between) FindClips()
    {
        int high = 0;
        while (high < _points.Count - 1 && _points[high].At < Number) high++;
        if (high == 0) return (0, 0, 0f);
        (float from, float to) = (_points[high - 1].At, _points[high].At);
        return (high - 1, high, to > from ? Math.Clamp((Number - from) / (to - from), 0f, 1f) : 1f);
    }
}
