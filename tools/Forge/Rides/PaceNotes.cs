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
            float speed = _choices[note.Choice];
            if (z > note.Place - (speed > _pace ? RunUp : BrakingWay) && z < note.End) return speed;
        }

        return _pace;
    }

    /// <summary>Takes another speed for a place next time. False if all have been tried.</summary>
    /// <param name="place">Where the trouble began: the last firm ground.</param>
    /// <param name="end">Where it ended.</param>
    public bool Learn(float place, float end)
    {
        if (++_lessons > MostLessons) return false;
        int known = _notes.FindIndex(note => MathF.Abs(note.Place - place) < Tolerance || (place > note.Place && place < note.End));
        if (known < 0)
        {
            _notes.Add(new Note(place, end + 1f, 0));
            return true;
        }

        Note old = _notes[known];
        _notes.RemoveAt(known);
        if (old.Choice + 1 >= _choices.Length) return false;
        _notes.Add(new Note(MathF.Min(old.Place, place), MathF.Max(old.End, end + 1f), old.Choice + 1));
        return true;
    }

    private readonly record struct Note(float Place, float End, int Choice);
}
