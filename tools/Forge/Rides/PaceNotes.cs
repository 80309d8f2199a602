namespace Korvalo.Forge.Rides;

/// <summary>What a rider has learned of a level: how fast to come to the places where he has failed.</summary>
public sealed class PaceNotes
{
    /// <summary>Metres before a place in which its speed already counts, for slower and for faster ones than usual.</summary>
    private const float BrakingWay = 14f;

    private const float RunUp = 50f;

    /// <summary>Metres between two failures that may be the same place.</summary>
    private const float Tolerance = 7f;

    /// <summary>Whoever needs more of them never gets there.</summary>
    private const int MostLessons = 40;

    private readonly List<Note> _notes = [];
    private readonly float _pace;
    private readonly float[] _choices;
    private int _lessons;

    /// <param name="pace">km/h where nothing is noted.</param>
    /// <param name="choices">km/h to try at a hard place, in this order.</param>
    public PaceNotes(float pace, params float[] choices)
    {
        _pace = pace;
        _choices = choices;
    }

    /// <summary>km/h at high steps, wherever they are.</summary>
    public float StepSpeed { get; init; } = 16f;

    public float GetSpeed(float z)
    {
        // What was learned last counts.
        for (int i = _notes.Count - 1; i >= 0; i--)
        {
            Note note = _notes[i];
            if (z > GetStart(note) && z < note.End) return _choices[note.Choice];
        }

        return _pace;
    }

    /// <summary>Takes another speed for a place next time. False if all have been tried.</summary>
    /// <param name="place">Where the trouble began: the last firm ground.</param>
    /// <param name="end">Where it ended.</param>
    /// <param name="ridden">How fast the ride was at its places, in km/h.</param>
    public bool Learn(float place, float end, IReadOnlyList<(float Z, float Speed)> ridden)
    {
        if (++_lessons > MostLessons) return false;
        int known = _notes.FindIndex(note => !note.IsHurried && (MathF.Abs(note.Place - place) < Tolerance || (place > note.Place && place < note.End)));
        Note next = known < 0 ? new Note(place, end + 1f, 0)
            : new Note(MathF.Min(_notes[known].Place, place), MathF.Max(_notes[known].End, end + 1f), _notes[known].Choice + 1);
        while (next.Choice < _choices.Length && !ChangesRide(next, ridden)) next = next with { Choice = next.Choice + 1 };
        if (known >= 0) _notes.RemoveAt(known);
        if (next.Choice >= _choices.Length) return false;
        _notes.Add(next);
        return true;
    }

    /// <summary>Takes all the speed there is for a stretch next time. False if that has been tried.</summary>
    /// <param name="stretch">Metres.</param>
    public bool Hurry(float place, float stretch = 60f)
    {
        int fastest = Array.IndexOf(_choices, _choices.Max());
        if (_choices[fastest] <= GetSpeed(place) || ++_lessons > MostLessons) return false;
        _notes.Add(new Note(place, place + stretch, fastest, IsHurried: true));
        return true;
    }

    /// <summary>Whoever was slower at full gas than he may be next time would only fail again in the same way.</summary>
    private bool ChangesRide(Note next, IReadOnlyList<(float Z, float Speed)> ridden)
    {
        const float margin = 1f;
        float speed = _choices[next.Choice];
        float start = GetStart(next);
        return ridden.Any(at => at.Z > start && at.Z < next.End && MathF.Min(speed, GetSpeed(at.Z)) < at.Speed + margin);
    }

    private float GetStart(Note note) => note.Place - (_choices[note.Choice] > _pace ? RunUp : BrakingWay);

    /// <param name="IsHurried">Somewhere within it another speed may still be better.</param>
    private readonly record struct Note(float Place, float End, int Choice, bool IsHurried = false);
}
