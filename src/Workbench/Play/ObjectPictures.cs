using Engine;
using Engine.SceneFiles;
using SkiaSharp;

namespace Workbench.Play;

/// <summary>Takes pictures of single objects, even if they are hidden or covered by others.</summary>
internal static class ObjectPictures
{
    private const float Scale = 128; // Pixels for each unit, as in the scenes' own pictures.
    private const float SecondsToAppear = 0.7f; // Some objects fade in, or grow.

    /// <summary>Takes a picture of the object that has this path. If there are several, takes one that is shown, if there is any.</summary>
    /// <param name="path">The object's name, if necessary with those of the objects that contain it: "Gold/Button".</param>
    /// <exception cref="AuthorException">There is no such object, or it has nothing to see.</exception>
    public static SKImage Take(ScriptedPlayer player, string path)
    {
        Node[] all = [.. player.FindAll(path)];
        if (all.Length == 0)
        {
            var unknown = new Mistakes();
            unknown.Unknown(default, $"there is no object {path}", path, player.App.Scenes.Active.Nodes.SelectMany(Names));
            throw new AuthorException(unknown.First().Text);
        }

        return Take(player, Array.Find(all, node => node.IsShown) ?? all[0]) ?? throw new AuthorException($"Nothing of {path} can be seen.");
    }

    /// <summary>Takes a picture of an object alone. If it is hidden, it is shown for that moment. Null if there is nothing to see.</summary>
    public static SKImage? Take(ScriptedPlayer player, Node node)
    {
        var hidden = new List<Node>();
        for (Node? at = node; at != null; at = at.Parent)
        {
            if (!at.IsOn)
                hidden.Add(at);
        }

        hidden.ForEach(one => one.Show());
        if (hidden.Count > 0)
            player.Wait(SecondsToAppear);
        SKImage? picture = player.App.TakePicture(node, Scale);
        hidden.ForEach(one => one.Hide());
        return picture;
    }

    private static IEnumerable<string> Names(Node node) => node.Children.SelectMany(Names).Prepend(node.Name);
}
