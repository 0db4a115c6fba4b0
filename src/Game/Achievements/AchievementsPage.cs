using Engine;

namespace Korb_Mirel;

/// <summary>
/// The page that lists the player's achievements, the reached ones first. Each row has a star, which is dim until the achievement is reached.
/// </summary>
public sealed class AchievementsPage : PlayerDataView
{
    private const float Unlit = 0.2f;

    /// <summary>Row is the template for the row of an achievement, with objects called Star, Name and How; Rows is the parent of its copies.</summary>
    public Node? Row, Rows;

    /// <summary>Scrolls the rows. Each time that the page opens, the first ones are seen.</summary>
    public ScrollView? View;

    private readonly List<Node> _rows = [];
    private (string Name, string How, bool IsReached)[] _listed = [];

    public void Open()
    {
        Node.Show();
        View?.VerticalPlace = 1;
    }

    /// <summary>
    /// Lists the achievements, unless the rows already say the same. Players can reach further ones while the page is open, in the store that opens over it.
    /// </summary>
    protected override void Draw()
    {
        (string Name, string How, bool IsReached)[] all = [.. AchievementManager.All.OrderByDescending(achievement => achievement.IsReached)];
        if (all.SequenceEqual(_listed))
            return;
        _listed = all;
        foreach (Node row in _rows)
        {
            row.Hide();
            row.Destroy();
        }

        _rows.Clear();
        _rows.AddRange(all.Select(achievement => Add(achievement.Name, achievement.How, achievement.IsReached)));
    }

    private Node Add(string name, string how, bool isReached)
    {
        Node row = Row!.Copy(Rows);
        row.FindNode("Star")!.Alpha = isReached ? 1 : Unlit;
        row.FindNode("Name")!.Get<Label>()!.Text = name;
        Node explanation = row.FindNode("How")!;
        explanation.Get<Label>()!.Text = how;
        explanation.IsOn = how != "";
        row.Show();
        return row;
    }
}
