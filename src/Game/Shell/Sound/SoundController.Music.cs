using Korvalo.Engine.Audio;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Shell.Sound;

public partial class SoundController
{
    private const int MenuTrack = 0;
    private const int None = -1;

    /// <summary>How much of the music is left under a piece: 10 decibels less.</summary>
    private const float ShareUnderPiece = 0.316f;

    /// <summary>Real seconds in which it makes room.</summary>
    private const float PieceFadeIn = 0.25f;

    /// <summary>Real seconds in which it comes back.</summary>
    private const float PieceFadeOut = 1.5f;

    private SoundSource _musicSource = null!;
    private SoundSource _pieceSource = null!;
    private bool _isUnderPiece;
    private bool _isPieceAlone;
    private int _currentlyPlayingTrack = None;
    private int _preparedGameTrack = None;
    private bool _isPlayingInGameTrack;

    /// <summary>That of the menu first, then those for riding, of which each visit to the levels has one.</summary>
    public SoundClip[] MusicTracks = [];

    /// <summary>How loud music is under a ride, 0 to 1.</summary>
    public float GameMusicVolume = 0.8f;

    /// <summary>Plays once when the player has reached the goal.</summary>
    public SoundClip? WinPiece;

    /// <summary>Plays once as a chest opens.</summary>
    public SoundClip? ChestPiece;

    /// <summary>Plays once when a bike is new in the garage.</summary>
    public SoundClip? NewBikePiece;

    /// <summary>Plays once when the player has come into a higher division of the league.</summary>
    public SoundClip? DivisionPiece;

    /// <summary>The track that was picked for the coming level can be played, or never will be.</summary>
    public bool IsGameMusicReady =>
        _preparedGameTrack == None || MusicTracks[_preparedGameTrack].State is ClipState.Loaded or ClipState.Failed;

    public void PlayMenuMusic() => PlayMusic(MenuTrack);

    /// <summary>A track that plays already goes on.</summary>
    public void PlayMusic(int track)
    {
        if (track == _currentlyPlayingTrack || track >= MusicTracks.Length) return;
        int previous = _currentlyPlayingTrack;
        _isPlayingInGameTrack = false;
        StartTrack(track, track == 1 ? GameMusicVolume : 1f);
        UnloadGameTrack(previous);
    }

    public void PlayGameMusic() => PlayRandomInGameMusic();

    /// <summary>Goes on through restarts and further levels, until the player is back in the menu.</summary>
    public void PlayRandomInGameMusic()
    {
        PrepareGameMusic();
        if (_isPlayingInGameTrack || _preparedGameTrack == None) return;
        _isPlayingInGameTrack = true;
        StartTrack(_preparedGameTrack, GameMusicVolume);
    }

    /// <summary>Picks the track for the coming level and reads it beside the game.</summary>
    public void PrepareGameMusic()
    {
        if (_isPlayingInGameTrack || _preparedGameTrack != None || MusicTracks.Length < 2) return;
        _preparedGameTrack = RandomSource.Shared.Whole(1, MusicTracks.Length);
        MusicTracks[_preparedGameTrack].LoadInBackground();
    }

    /// <summary>Gives back the memory of a track for riding. That of the menu stays.</summary>
    public void UnloadGameTrack(int track)
    {
        if (track <= MenuTrack) return;
        MusicTracks[track].Unload();
        if (track == _preparedGameTrack) _preparedGameTrack = None;
    }

    /// <summary>Plays a short piece for a great moment, once, while the music steps back.</summary>
    /// <param name="isAlone">Nothing is left of the music meanwhile.</param>
    public void PlayPiece(SoundClip? piece, bool isAlone = false)
    {
        if (piece is null) return;
        _pieceSource.Clip = piece;
        _pieceSource.Play();
        _musicSource.FadeTo(isAlone ? 0f : ShareUnderPiece, PieceFadeIn);
        _isUnderPiece = true;
        _isPieceAlone = isAlone;
    }

    /// <summary>Whoever comes through the finish during a great moment hears its music to the end instead.</summary>
    public void PlayWinPiece()
    {
        if (!_isPieceAlone || !_pieceSource.IsPlaying) PlayPiece(WinPiece);
    }

    public void PlayChestPiece() => PlayPiece(ChestPiece);

    public void PlayNewBikePiece() => PlayPiece(NewBikePiece);

    public void PlayDivisionPiece() => PlayPiece(DivisionPiece);

    private void BringMusicBack()
    {
        if (!_isUnderPiece || _pieceSource.IsPlaying) return;
        _isUnderPiece = false;
        _musicSource.FadeTo(1f, PieceFadeOut);
    }

    private void StartTrack(int track, float volume)
    {
        _currentlyPlayingTrack = track;
        _musicSource.Volume = volume;
        _musicSource.Clip = MusicTracks[track];
        _musicSource.Play();
        if (_isUnderPiece) _musicSource.FadeTo(ShareUnderPiece, 0f);
    }
}
