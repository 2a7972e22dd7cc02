namespace Zuzu;

/// <summary>Hears what the <see cref="MessageDispatcher"/> sends under one code.</summary>
public interface IMessageBaseReceive
{
    MessageCode GetMessageCode();

    void RegisterToDisparcher();

    void MessageBagReceive(params object[] Infos);
}
