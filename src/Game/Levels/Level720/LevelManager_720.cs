using Engine;

namespace Quor_Common.Quor_Level_720;

/// <summary>The rooms of level 720 and their sounds.</summary>
public sealed partial class LevelManager_720 : LevelPart
{
    /// <summary>The rooms' sounds. Cut-scenes have their own.</summary>
    public Node[] BG_S = [];

    /// <summary>The buttons that skip a cut-scene.</summary>
    public Node[] skips = [];

    /// <param name="state">1 for on, 0 for off.</param>
    public void BG_Sounds(int state)
    {
        foreach (Node sound in BG_S)
            sound.IsOn = state == 1;
    }
}
