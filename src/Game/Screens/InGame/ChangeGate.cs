namespace Korvalo.Game.Screens.InGame;

/// <summary>Tells whether a number is another than last time, so that nothing is worked out twice. Keep it in a field that is not readonly.</summary>
public struct ChangeGate
{
    private int? _last;

    public bool Changed(int key)
    {
        if (_last == key) return false;
        _last = key;
        return true;
    }

    /// <summary>Forgets the number: the next one counts as new.</summary>
    public void Reset() => _last = null;
}
