using System.Numerics;
using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>A trunk or a parcel on the chapter's map. It lies there shut until the player has got so far, and is opened once.</summary>
public sealed class MapPresent : HubView
{
    private const float Pale = 0.55f; // As if it were drawn on the map.
    private const string Opening = "open"; // A clip. It leaves what stays behind.

    /// <summary>By which the player's record knows it. A new one gets a new number.</summary>
    public int Id;

    /// <summary>A level of the chapter, as the map numbers them. Whoever has finished it may open this.</summary>
    public int AfterLevel;

    /// <summary>Where it is told when. The line runs from here towards the map's middle, and covers no number, however long it is.</summary>
    public Vector2 WordsAt;

    public bool IsReached => Hub.levelData[UtilityData.CurrentCategory]?.LevelCompleted.ElementAtOrDefault(AfterLevel - 1) == UtilityData.COMPLETED_STATE;

    public bool IsTaken => Hub.gameData.TakenFromMap.Contains(Id);

    private Animator? Lid => Node.Get<Animator>();

    /// <summary>Within the save that pays it.</summary>
    public void Take()
    {
        Hub.gameData.TakenFromMap.Add(Id);
        Hub.Afterwards(() =>
        {
            Lid?.Play(Opening);
            Draw();
        });
    }

    protected override void Draw()
    {
        Node.Alpha = IsReached || IsTaken ? 1 : Pale;
        if (!IsTaken)
            return;
        Node.Get<Button>()?.Interactable = false;
        if (Lid is { Playing: null })
            Lid.JumpToEnd(Opening);
    }
}
