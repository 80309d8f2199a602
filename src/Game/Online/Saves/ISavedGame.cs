namespace Korvalo.Game.Online.Saves;

/// <summary>A saved game that is open.</summary>
public interface ISavedGame : IDisposable
{
    /// <summary>When it was written; the least time if it never was.</summary>
    DateTime ModifiedUtc { get; }

    /// <summary>Empty if it was never written.</summary>
    byte[] Read();

    /// <summary>Replaces it as a whole or not at all.</summary>
    /// <param name="description">For lists of saved games.</param>
    void Commit(string description, byte[] content);

    void Delete();
}
