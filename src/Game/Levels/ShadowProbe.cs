namespace Korvalo.Game.Levels;

/// <summary>
/// Finds out in the first seconds of a run whether a phone draws fast enough for shadows: early when there is much to spare, else
/// after a longer look.
/// </summary>
internal sealed class ShadowProbe
{
    /// <summary>Seconds of a run that don't count, while the level still settles.</summary>
    private const float ShadowCheckWarmupSeconds = 1f;

    private const float FirstAnswerAfter = 3f;
    private const float LastAnswerAfter = 7f;

    /// <summary>Frames a second that must be exceeded, without shadows.</summary>
    private const float FastEnoughEarly = 57f;

    private const float FastEnough = 52f;

    private float _currentAvgFPS;
    private int _frames;
    private bool _hadFirstLook;

    /// <summary>Learns of a frame. Answers once it is sure.</summary>
    /// <param name="frameTime">Real seconds.</param>
    /// <param name="gameTime">Seconds since the run began.</param>
    public bool? Note(float frameTime, float gameTime)
    {
        if (gameTime <= ShadowCheckWarmupSeconds || frameTime <= 0f) return null;
        _frames++;
        _currentAvgFPS += (1f / frameTime - _currentAvgFPS) / _frames;
        if (_hadFirstLook) return gameTime > LastAnswerAfter ? _currentAvgFPS > FastEnough : null;
        if (gameTime <= FirstAnswerAfter) return null;
        _hadFirstLook = true;
        return _currentAvgFPS > FastEnoughEarly ? true : null;
    }
}
