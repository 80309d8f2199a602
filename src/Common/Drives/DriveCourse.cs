namespace Korvalo.Common.Drives;

/// <summary>Tells where a recorded bike is at any moment between its samples. Asking goes fastest in the order of time.</summary>
public sealed class DriveCourse
{
    /// <summary>Degrees from upside down within which a nose's angle may change its sign.</summary>
    private const float SignTurns = 50f;

    /// <summary>Seconds that a clock may lie before a sample without having gone back.</summary>
    private const float Tolerance = 0.001f;

    private readonly TrackDataPoint[] _samples;

    /// <summary>The samples after which the rider died. The next one belongs to another bike, somewhere else.</summary>
    private readonly HashSet<int> _lastOnes = [];

    private int _segment;
    private int _input;

    public DriveCourse(TrackData drive)
    {
        if (drive.Data is not { Length: > 0 } samples) throw new ArgumentException("A drive without samples leads nowhere.", nameof(drive));
        _samples = drive.Drifts.Length == 0 ? samples : Straighten(samples, drive.Drifts);
        MarkDeaths(drive.DeathData ?? []);
    }

    public TrackDataPoint Last => _samples[^1];

    /// <summary>
    /// The place at a moment. Before the first sample and behind the last it is theirs. Until a rider dies the bike goes on as it went.
    /// </summary>
    public DrivePlace GetPlace(float time)
    {
        int segment = FindSegment(time);
        bool isDying = segment > 0 && _lastOnes.Contains(segment);
        if (isDying) segment--;

        TrackDataPoint from = _samples[segment], to = _samples[Math.Min(segment + 1, _samples.Length - 1)];
        float length = to.Time - from.Time;
        float share = length <= 0f ? 0f : Math.Clamp((time - from.Time) / length, 0f, isDying ? 2f : 1f);
        return new DrivePlace(
            from.Z + (to.Z - from.Z) * share,
            from.Y + (to.Y - from.Y) * share,
            TurnNose(from.AngleX, to.AngleX, share));
    }

    /// <summary>The last sample before a moment: what was pressed there still is.</summary>
    public TrackDataPoint GetInput(float time)
    {
        if (_samples[_input].Time >= time) _input = 0;
        while (_input + 1 < _samples.Length && _samples[_input + 1].Time < time) _input++;
        return _samples[_input];
    }

    private void MarkDeaths(float[] deaths)
    {
        float latest = 0f;
        for (int i = 0; i < deaths.Length; i += 2)
        {
            // A list in disorder was made to keep the search busy.
            if (deaths[i] < latest) break;
            latest = deaths[i];
            _lastOnes.Add(FindSegment(latest));
        }

        _segment = 0;
    }

    private int FindSegment(float time)
    {
        if (_samples[_segment].Time - Tolerance > time) _segment = 0;
        while (_segment + 2 < _samples.Length && _samples[_segment + 1].Time < time) _segment++;
        return _segment;
    }

    private static float TurnNose(float from, float to, float share)
    {
        if (MathF.Abs(from) < 180f - SignTurns) return from + (to - from) * share;
        if (from < 0f) from += 360f;
        if (to < 0f) to += 360f;
        float angle = from + (to - from) * share;
        return angle > 180f ? angle - 360f : angle;
    }

    /// <summary>
    /// A packed drive strays a little with each sample that moves, up to metres on long routes, and leaps back at each correction. Here it goes back
    /// bit by bit.
    /// </summary>
    private static TrackDataPoint[] Straighten(TrackDataPoint[] samples, ErrorCorrection[] drifts)
    {
        const int length = TrackDataCompressed.SamplesPerCorrection;
        TrackDataPoint[] straight = [.. samples];
        for (int correction = 0; (correction + 1) * length <= samples.Length && correction < drifts.Length; correction++)
        {
            int end = (correction + 1) * length - 1, start = Math.Max(0, end - length);
            int moves = 1;
            for (int i = start + 1; i < end; i++) moves += HasMoved(samples, i);

            int done = 0;
            for (int i = start + 1; i < end; i++)
            {
                done += HasMoved(samples, i);
                straight[i].Y += drifts[correction].Y * done / moves;
                straight[i].Z += drifts[correction].Z * done / moves;
            }
        }

        return straight;
    }

    private static int HasMoved(TrackDataPoint[] samples, int i) => samples[i].Z != samples[i - 1].Z || samples[i].Y != samples[i - 1].Y ? 1 : 0;
}
