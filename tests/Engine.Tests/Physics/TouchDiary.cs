using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Tests.Physics;

/// <summary>Writes down what its object hears of touches, as "entered ball" and the like.</summary>
internal sealed class TouchDiary : Component, ITriggerListener, ICollisionListener
{
    public readonly List<string> News = [];
    public ContactPoint LastContact;
    public float Impulse;

    /// <summary>What has happened since it was last asked, without the steps in which nothing new did.</summary>
    public string Take()
    {
        string news = string.Join(", ", News.Where(static line => !line.StartsWith("stayed", StringComparison.Ordinal)));
        News.Clear();
        return news;
    }

    public void OnTriggerEntered(Collider own, Collider other) => News.Add($"entered {other.Object.Name}");

    public void OnTriggerStayed(Collider own, Collider other) => News.Add($"stayed {other.Object.Name}");

    public void OnTriggerLeft(Collider own, Collider other) => News.Add($"left {other.Object.Name}");

    public void OnCollisionBegun(in Collision collision) => Note("begun", collision);

    public void OnCollisionStayed(in Collision collision) => Note("stayed", collision);

    public void OnCollisionEnded(in Collision collision) => Note("ended", collision);

    private void Note(string what, in Collision collision)
    {
        News.Add($"{what} {collision.Other.Object.Name}");
        Impulse += collision.Impulse.Length();
        if (collision.Contacts.Length > 0) LastContact = collision.Contacts[0];
    }
}
