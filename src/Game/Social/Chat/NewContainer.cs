using System.Text.Json;
using Engine;

namespace Korb_Mirel;

/// <summary>The saved messages of one chat, in a file of their own. It is the player's only copy once the server has removed them.</summary>
public sealed class NewContainer
{
    private const string FileName = "chatMessages", DamagedEnding = ".damaged";

    private readonly string _path;
    private readonly HashSet<string> _known;
    private MessageList _list = new();
    private bool _isUnreadable; // The file may still be good, so it isn't overwritten.

    public NewContainer(string chatId)
    {
        _path = Path.Combine(BaseDataManager.Saves.Path, $"{FileName}{chatId}.json");
        Read();
        _known = [.. _list.messages.Select(Hash)];
    }

    public IReadOnlyList<Message> Messages => _list.messages;

    /// <summary>Whether the chat's file on this machine has this message already. Messages are compared by id and sender.</summary>
    public bool Has(Message message) => _known.Contains(Hash(message));

    /// <summary>Saves those messages that the chat's file on this machine doesn't have yet.</summary>
    /// <returns>How many were new; 0 if they can't be saved.</returns>
    public int Add(IEnumerable<Message> messages)
    {
        Message[] added = [.. messages.Where(message => !Has(message)).DistinctBy(Hash)];
        if (added.Length == 0)
            return 0;
        var list = new MessageList { messages = [.. _list.messages, .. added] };
        if (!Write(list))
            return 0;
        _list = list;
        _known.UnionWith(added.Select(Hash));
        return added.Length;
    }

    /// <summary>Deletes all messages of the chat, and its files on this machine.</summary>
    public void Clear()
    {
        _list = new();
        _known.Clear();
        if (BaseDataManager.Saves.IsReadOnly)
            return;
        try
        {
            File.Delete(_path);
            File.Delete(_path + DamagedEnding);
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            Log.Write($"A chat can't be deleted: {trouble.Message}");
        }
    }

    private static string Hash(Message message) => $"{message.MessageId}_{message.Sender}";

    private void Read()
    {
        try
        {
            if (File.Exists(_path))
                _list = RecordJson.Read<MessageList>(File.ReadAllBytes(_path));
        }
        catch (JsonException trouble)
        {
            Log.Write($"A chat begins anew, for its file can't be read: {trouble.Message}");
            _isUnreadable = !TryKeepDamaged();
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            Log.Write($"A chat is out of reach: {trouble.Message}");
            _isUnreadable = true;
        }
    }

    private bool TryKeepDamaged()
    {
        try
        {
            File.Move(_path, _path + DamagedEnding, overwrite: true);
            return true;
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    private bool Write(MessageList list)
    {
        if (BaseDataManager.Saves.IsReadOnly || _isUnreadable)
            return false;
        try
        {
            Disk.Write(_path, RecordJson.ToText(list));
            return true;
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            Log.Write($"A message can't be kept: {trouble.Message}");
            return false;
        }
    }
}
