using System.Security.Cryptography;

namespace Engine;

/// <summary>
/// Encrypts saved records: AES in CBC mode, always with the same key and initial vector.
/// This keeps players from editing their saved games. It can't protect secrets, because every copy of the game holds the key.
/// </summary>
public sealed class RecordCipher : IDisposable
{
    private const int BlockSize = 16;

    private readonly Aes _aes = Aes.Create();
    private readonly byte[] _vector;

    public RecordCipher(ReadOnlySpan<byte> key, ReadOnlySpan<byte> vector)
    {
        _aes.SetKey(key);
        _vector = vector.ToArray();
    }

    public static int EncryptedLength(int plainLength) => (plainLength / BlockSize + 1) * BlockSize;

    public int Encrypt(ReadOnlySpan<byte> plain, Span<byte> output) => _aes.EncryptCbc(plain, _vector, output);

    /// <exception cref="CryptographicException">The data is damaged, or was encrypted with another key.</exception>
    public byte[] Decrypt(ReadOnlySpan<byte> encrypted) => _aes.DecryptCbc(encrypted, _vector);

    public void Dispose() => _aes.Dispose();
}
