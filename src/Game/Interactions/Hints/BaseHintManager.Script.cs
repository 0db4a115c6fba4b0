using System.Globalization;

namespace Quor_Common;

/// <summary>
/// Hints written as a list, one on each line: <c>Open the drawer ZS</c>. The last two letters say what kind it is: BG, ZS or SG, DC, IN, IP.
/// What must be done first may follow, <c>,4,7</c>, and then what belongs to it: <c>.3,2</c>, a step of an object, or <c>.5</c>, a panel.
/// </summary>
public partial class BaseHintManager
{
    public string HintBox = "";

    /// <summary>The id of the next hint that is read.</summary>
    public int CurrentHintID;

    /// <summary>Adds the hints of <see cref="HintBox"/> to the others.</summary>
    public void HintInitialized()
    {
        foreach (string line in HintBox.Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries))
        {
            HintClueObjects.Add(ReadHint(line, CurrentHintID));
            CurrentHintID++;
        }
    }

    /// <summary>The way into the place that the hint being read belongs to; -1 if there is none.</summary>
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
            Link(hint, Numbers(After(line, '.', at < 0 ? 1 : at + 2)));
        }

        string first = After(line, ',', 0);
        if (first != "")
        {
            hint.UseRedirectHints = true;
            hint.RedirectHints = [.. Numbers(first.Split('.')[0]).OfType<int>().Select(other => new HintRedirectID { HintID = other, IsRedirect = true })];
        }

        return hint;
    }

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

    private static string After(string line, char mark, int from)
    {
        int at = from < line.Length ? line.IndexOf(mark, from) : -1;
        return at < 0 ? "" : line[(at + 1)..];
    }

    /// <summary>Null for what is no number.</summary>
    private static int?[] Numbers(string list) =>
        [.. list.Split(',', StringSplitOptions.RemoveEmptyEntries)
            .Select(word => int.TryParse(word, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : (int?)null)];
}
