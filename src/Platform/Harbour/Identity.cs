using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Engine;

namespace Platform;

/// <summary>
/// Identifies this installation to the servers on which players meet. Its file lies beside the saved games, so that servers recognise the player even after
/// the saved games were deleted. Each server gets a different key, so that none can use the player's key at another one.
/// </summary>
public sealed class Identity
{
    private const int SecretBytes = 32;

    private readonly byte[] _secret;

    private Identity(string deviceId, byte[] secret)
    {
        DeviceId = deviceId;
        _secret = secret;
    }

    /// <summary>The id of this installation. It is no secret: invitations contain it.</summary>
    public string DeviceId { get; }

    /// <summary>Reads the identity in this folder, or makes a new one if there is none or it is damaged.</summary>
    /// <param name="deviceId">The <see cref="DeviceId"/> of a new identity. If empty, it is made at random.</param>
    public static Identity LoadOrCreate(string folder, string deviceId)
    {
        string file = Path.Combine(folder, "identity.json");
        try
        {
            if (File.Exists(file))
            {
                if (Read(file) is { } known)
                    return known;
                File.Move(file, $"{file}.damaged", true);
                Log.Write($"{file} was damaged and is set aside. Harbours will take this player for a new one.");
            }

            Identity made = New(deviceId);
            made.Write(folder, file);
            return made;
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            Log.Write($"{file} can't be kept: {trouble.Message}");
            return New(deviceId);
        }
    }

    /// <summary>The player's key for one server. Never log or save it, or send it to another server: whoever has it can play in the player's name.</summary>
    public string KeyFor(string harbourId) => Convert.ToHexString(HMACSHA256.HashData(_secret, Encoding.UTF8.GetBytes(harbourId)));

    private static Identity New(string deviceId) => new(deviceId == "" ? Guid.NewGuid().ToString("N") : deviceId, RandomNumberGenerator.GetBytes(SecretBytes));

    private static Identity? Read(string file)
    {
        try
        {
            return JsonSerializer.Deserialize<SavedIdentity>(File.ReadAllText(file)) is { Device.Length: > 0, Secret.Length: SecretBytes } saved
                ? new Identity(saved.Device, saved.Secret)
                : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private void Write(string folder, string file)
    {
        Directory.CreateDirectory(folder);
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) // The user's folder is private there.
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        File.Delete(file + ".new");
        using (var stream = new FileStream(file + ".new", options))
        {
            JsonSerializer.Serialize(stream, new SavedIdentity(DeviceId, _secret));
            stream.Flush(flushToDisk: true);
        }

        Disk.Replace(file + ".new", file);
    }

    /// <summary>What the file holds, as JSON.</summary>
    private sealed record SavedIdentity(string Device, byte[] Secret);
}
