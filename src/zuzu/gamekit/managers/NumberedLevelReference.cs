/*
 * Ties the numbered reference to levels, adding nothing of its own.
 */
namespace Zuzu;

public class NumberedLevelReference : NumberedGameItemReference<Level>;
