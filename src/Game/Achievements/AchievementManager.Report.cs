using Engine;
using Platform;

namespace Korb_Mirel;

// Tells the server which achievements were reached.
public sealed partial class AchievementManager
{
    private const string Page = "/achievements";

    private bool _isReporting;

    /// <summary>
    /// Sends the numbers of all reached achievements to the server, except for those that it knows already. If it doesn't answer or the player isn't signed in,
    /// the next call sends them: after the next achievement, or at the next start of the game.
    /// </summary>
    public async void Report()
    {
        IHarbour harbour = DataManager.Instance.Harbour;
        if (_isReporting || !DataManager.Instance.Account.IsSignedIn)
            return;
        _isReporting = true;
        WebReply known = await harbour.Send("GET", Page, null, Token);
        HashSet<string> told = [.. known.Text.Split('\n')];
        bool[] reached = Data.achievementData.allAchievements;
        for (int i = 0; known.IsGood && i < reached.Length; i++)
        {
            string name = $"achievement-{i + 1}";
            if (reached[i] && !told.Contains(name) && !(await harbour.Send("PUT", $"{Page}/{name}", [], Token)).IsGood)
                break;
        }

        _isReporting = false;
    }
}
