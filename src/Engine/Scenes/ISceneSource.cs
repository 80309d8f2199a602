namespace Korvalo.Engine.Scenes;

/// <summary>Where scenes come from: files, or code.</summary>
public interface ISceneSource
{
    bool Has(string name);

    /// <summary>
    /// Fills a scene that is not active yet. It is asked again each frame until it has nothing more to yield;
    /// each yielded number says how much is done, from 0 to 1.
    /// </summary>
    IEnumerable<float> Fill(Scene scene);
}
