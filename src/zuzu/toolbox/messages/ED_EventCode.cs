/*
 * Keys by which ED_EventManager groups triggers and finds an event's responders.
 */
namespace Zuzu;

public enum ED_EventCode
{
    Event1,
    Event2,
    Event3,
    Event4,
}
