namespace Stage;

/// <summary>Hears one channel, and only between <see cref="Open"/> and <see cref="Close"/>.</summary>
public interface IMicrophone
{
    /// <summary>Begins to listen, with so many samples a second; false when there is nothing to listen with.</summary>
    bool Open(int rate);

    /// <summary>Takes what was heard since the last time, as far as it fits; says how many samples that were.</summary>
    /// <returns>Null once there is nothing to listen with any more.</returns>
    int? Read(Span<float> samples);

    void Close();
}
