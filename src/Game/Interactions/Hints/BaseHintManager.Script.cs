// Reads hints that are written as a text, a short form for HintClueObjects.
using System.Globalization;

namespace Quor_Common;

public partial class BaseHintManager
{
    /// <summary>
    /// Hints as a text, one on each line, such as <c>Use the key IN,4,7.3,2</c>; empty if the scene lists them in <see cref="HintClueObjects"/>. Their ids
    /// count on from <see cref="CurrentHintID"/>. The two letters after the name are the type: BG for a button in the room, ZS or SG for a close-up, DC for a
    /// thing to pick up, IN for a thing to use, IP for a panel. Then follow the ids of hints that must be done before, here 4 and 7. After the dot, IN has the
    /// ids of the object and of its step that need the thing, here 3 and 2, and IP has the id of the panel. A hint with IN needs at least one id before the
    /// dot: without one, the step's number is read as an id, too. The text can't name buttons: a script has to set <see cref="HintClueObjects.Button"/>.
    /// </summary>
    public string HintBox = "";

    /// <summary>
    /// Id of the first hint in <see cref="HintBox"/>, set by the scene. The game counts it up while it reads the hints, each of which gets the next id.
    /// </summary>
    public int CurrentHintID;

    /// <summary>Reads the hints in <see cref="HintBox"/>, and adds them to <see cref="HintClueObjects"/>. Called once, when the level starts.</summary>
    public void HintInitialized()
    {
        foreach (string line in HintBox.Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries))
        {
            HintClueObjects.Add(ReadHint(line, CurrentHintID));
            CurrentHintID++;
        }
    }

    /// <summary>
    /// Called while the hints in <see cref="HintBox"/> are read. Returns the id of the hint that leads to where the present one is followed: the last hint
    /// before it of type BG or InnerPanel. -1 if there is none.
    /// </summary>
    public int CheckBackwardsPutIsLast()
    {
        for (int i = Math.Min(CurrentHintID, HintClueObjects.Count) - 1; i >= 0; i--)
        {
            if (HintClueObjects[i].HintType is HintType.BG or HintType.InnerPanel)
                return HintClueObjects[i].UniqueID;
        }

        return -1;
    }

    private HintClueObjects ReadHint(string line, int id)
    {
        int comma = line.IndexOf(',');
        int kindEnd = line.IndexOfAny([',', '.']);
        if (kindEnd < 2)
            kindEnd = line.Length;
        string kind = kindEnd < 2 ? "" : line[(kindEnd - 2)..kindEnd].ToUpperInvariant();

        var hint = new HintClueObjects { UniqueID = id, NextHintID = id + 1, OrderIDs = [id], Name = line };
        hint.HintType = kind switch
        {
            "BG" => HintType.BG,
            "ZS" or "SG" => HintType.ZoomShot,
            "DC" => HintType.DirectCollect,
            "IN" => HintType.Inventory,
            "IP" => HintType.InnerPanel,
            _ => HintType.Nothing,
        };
        if (hint.HintType != HintType.Nothing)
        {
            string named = comma < 0 || kind is "IN" or "IP" ? line : line[..comma];
            int at = named.IndexOf(kind, StringComparison.OrdinalIgnoreCase);
            hint.Name = at < 0 ? "" : $"{line[..(at + 2)].Trim()}_{id}";
            Link(hint, Numbers(TextAfter(line, '.', at < 0 ? 1 : at + 2).Trim()));
        }

        string first = TextAfter(line, ',', 0);
        if (first != "")
        {
            hint.UseRedirectHints = true;
            hint.RedirectHints = [.. Numbers(first.Split('.')[0]).OfType<int>().Select(other => new HintRedirectID { HintID = other, IsRedirect = true })];
        }

        return hint;
    }

    /// <summary>Sets the fields of a hint that depend on its type, and connects it with the step or panel that completes it.</summary>
    /// <param name="numbers">The ids after the dot in the hint's line of <see cref="HintBox"/>; null in place of those that can't be read.</param>
    private void Link(HintClueObjects hint, int?[] numbers)
    {
        switch (hint.HintType)
        {
            case HintType.DirectCollect:
                hint.OrderIDs = [hint.UniqueID, CheckBackwardsPutIsLast()];
                hint.IsLast = hint.IsFreeHint = hint.IsClose = true;
                break;
            case HintType.Inventory:
                hint.IsLast = true;
                if (numbers is [{ } animation, { } step] && BaseLevelManager.AnimationManager?.FindAnimationTypes(animation, step) is { } type)
                {
                    hint.InventoryObjectUniqueID = type.InventoryUniqueID;
                    type.HintUniqueID = hint.UniqueID;
                }

                break;
            case HintType.InnerPanel:
                if (numbers is [{ } id] && BaseLevelManager.InnerPanelManager?.FindInnerPanel(id) is { } panel)
                {
                    hint.InventoryObjectUniqueID = panel.InventoryObjectUniqueID;
                    panel.InnerPanelHintID = hint.UniqueID;
                }

                break;
        }
    }

    /// <summary>Returns what follows the first <paramref name="mark"/> at or after the index <paramref name="from"/>; empty if there is none.</summary>
    private static string TextAfter(string line, char mark, int from)
    {
        int at = from < line.Length ? line.IndexOf(mark, from) : -1;
        return at < 0 ? "" : line[(at + 1)..];
    }

    /// <summary>Reads numbers that are separated by commas. Null stands for what is no number.</summary>
    private static int?[] Numbers(string list) =>
        [.. list.Split(',', StringSplitOptions.RemoveEmptyEntries)
            .Select(word => int.TryParse(word, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : (int?)null)];
}
