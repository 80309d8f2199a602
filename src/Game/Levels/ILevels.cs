namespace Korvalo.Game.Levels;

/// <summary>Brings levels in and out, for whoever needs one. Where nobody does, a level stands in its scene from the start.</summary>
public interface ILevels
{
    /// <summary>Who does it at present.</summary>
    static ILevels? Current { get; set; }

    /// <summary>The level that was asked for last is there. False before the first one.</summary>
    bool IsReady { get; }

    /// <summary>A level is there or on its way in.</summary>
    bool IsLevelLoaded { get; }

    /// <summary>All parts of the level have built themselves, so that a bike can be put into it.</summary>
    bool AreCreatablesCreated { get; }

    /// <summary>The loading screen stands before everything.</summary>
    bool IsHidden { get; }

    /// <summary>How far loading is: from 0 to 1, or a little beyond.</summary>
    float LoadinStatus01 { get; }

    /// <summary>The id of the level that was asked for last, as in the first round; -1 before the first one.</summary>
    int CurrentIndex { get; }

    /// <summary>This player had never played before this start of the game.</summary>
    bool WasInitialFirstLaunch { get; }

    /// <summary>Loads a level, and lets the run know which one it is, since results are booked on that.</summary>
    /// <param name="onLevelChecked">Called once it is certain that the level can be played, before it is loaded.</param>
    /// <returns>False while another level is on its way in: nothing has happened then, and the caller stays where it is.</returns>
    bool LoadLevel(int levelIndex, Action? onLevelChecked = null);

    /// <summary>Loads a level by the name of its scene, or by its address if there is a scene.</summary>
    /// <inheritdoc cref="LoadLevel"/>
    void LoadScene(string? sceneName, string? addressablePath = null, string? packKey = null, Action? onLevelChecked = null);

    /// <summary>Starts the present level from the beginning.</summary>
    void RestartGame();

    void UnloadCurrentLevel();

    /// <summary>Brings the place where two riders meet before their race.</summary>
    void LoadPvpScene();

    /// <summary>Brings the celebration after the last finish.</summary>
    void LoadEndCelebrationScene();

    void UnLoadEndCelebrationScene();
}
