namespace Zuzu;

public static partial class JsonTool
{
    /// <summary>Where in an object or array the check stands.</summary>
    public sealed class CharState
    {
        // how far a key or a value is
        private const int Finished = -1, NotBegun = 0, Bare = 1, InSingleQuotes = 2, InDoubleQuotes = 3;

        private const int AtKey = 0, AtValue = 1;

        /// <summary>Inside an object, inside an array.</summary>
        public bool jsonStart, arrayStart;

        /// <summary>A pair or an object has been closed.</summary>
        public bool setDicValue;

        /// <summary>The last character was a backslash that counts.</summary>
        public bool escapeChar;

        /// <summary>An inner object or array begins with the last character.</summary>
        public bool childrenStart;

        /// <summary>0 at a key or an item of an array, 1 at a value.</summary>
        public int state;

        public int keyStart, valueStart;

        /// <summary>The last character was out of place.</summary>
        public bool isError;

        internal bool IsInside => jsonStart || arrayStart;

        private bool IsQuoted => keyStart > Bare || valueStart > Bare;

        private bool IsBetweenWords => keyStart <= NotBegun && valueStart <= NotBegun;

        /// <summary>The key or the value, whichever is being read.</summary>
        private ref int Word => ref state == AtKey ? ref keyStart : ref valueStart;

        public void CheckIsError(char character)
        {
            if (IsQuoted || IsBlank(character))
                return;
            isError = character switch
            {
                '{' => jsonStart && state == AtKey,
                '}' => !jsonStart || keyStart != NotBegun && state == AtKey,
                '[' => arrayStart && state == AtKey,
                ']' => !arrayStart || jsonStart,
                ',' => jsonStart ? state == AtKey : !arrayStart || keyStart == NotBegun && !setDicValue,
                ':' => !jsonStart || state == AtValue,
                '\'' => !jsonStart || Word == Finished,
                _ => !IsInside || Word == Finished,
            };
        }

        internal bool Take(char character)
        {
            CheckIsError(character);
            return character switch
            {
                _ when IsBlank(character) => IsBetweenWords,
                '{' => IsBetweenWords && OpenObject(),
                '}' => jsonStart && keyStart <= NotBegun && valueStart <= Bare && EndPair(endsObject: true),
                '[' => !IsQuoted && OpenArray(),
                ']' => arrayStart && !jsonStart && EndItem(endsArray: true),
                '"' => IsInside && Quote(InDoubleQuotes),
                '\'' => IsInside && Quote(InSingleQuotes),
                ',' when jsonStart => !IsQuoted && state == AtValue && EndPair(endsObject: false),
                ',' => arrayStart && EndItem(endsArray: false),
                ':' => jsonStart && !IsQuoted && state == AtKey && BeginValue(),
                '\\' when !escapeChar => escapeChar = true,
                _ => Letter(),
            };
        }

        private static bool IsBlank(char character) => character is '\0' or '\t' or '\n' or '\r' or ' ';

        private bool OpenObject()
        {
            keyStart = valueStart = NotBegun;
            if (jsonStart && state == AtValue)
                childrenStart = true;
            else
                state = AtKey;
            return jsonStart = true;
        }

        private bool OpenArray() => jsonStart ? state == AtValue && (childrenStart = true) : arrayStart = true;

        private bool BeginValue()
        {
            if (keyStart == Bare)
                keyStart = Finished;
            state = AtValue;
            return true;
        }

        private bool EndPair(bool endsObject)
        {
            (state, keyStart, valueStart, jsonStart) = (AtKey, NotBegun, NotBegun, !endsObject);
            return setDicValue = true;
        }

        private bool EndItem(bool endsArray)
        {
            if (keyStart == InDoubleQuotes)
                return false;
            (keyStart, valueStart, arrayStart) = (NotBegun, NotBegun, !endsArray);
            return true;
        }

        private bool Quote(int kind)
        {
            if (Word <= NotBegun)
                Word = kind;
            else if (Word != kind)
                return false;
            else if (escapeChar)
                return escapeChar = false;
            else
                Word = Finished;
            return true;
        }

        private bool Letter()
        {
            escapeChar = false;
            if (IsInside && Word <= NotBegun)
                Word = Bare;
            return false;
        }
    }
}
