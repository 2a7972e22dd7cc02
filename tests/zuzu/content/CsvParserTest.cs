using Zuzu;

namespace Tests.Zuzu;

public class CsvParserTest
{
    public class Row : ConfigBase
    {
        public int Id { get; set; } = -1;
        public string Name { get; set; } = "?";
        public float Size { get; set; } = -1;
        public bool IsOpen { get; set; } = true;
    }

    public class Doubled : ConfigBase
    {
        public int Twice => 2 * Id;
        public int Id { get; set; }
    }

    [Fact]
    public void A_column_that_cannot_be_written_is_passed_over() =>
        Assert.Equal(8, Assert.Single(CsvParser.DoParseByFileContent<Doubled>("#\r\n1,4")).Twice);

    [Theory]
    [InlineData("#Id,Name\r\n1,a,1.5,False", "1 a 1.5 False")]
    [InlineData("#Id\r\n1,a\r\n2,b", "1 a -1 True|2 b -1 True")]
    [InlineData("#Id\r\n,,,", "0  0 True")]
    [InlineData("#Id\r\n7x,a,b, false", "-1 a -1 False")]
    [InlineData("#Id\r\n1,\"\"hi\"\",2,True,more", "1 \"hi\" 2 True")]
    [InlineData("#Id\r\n1,\"a,b\"", "1 \"a -1 True")]
    [InlineData("#Id\r\n1,no# 5\r\n2,b", "2 b -1 True")]
    [InlineData("1,a\n2,b", "0 a\n2 -1 True")]
    [InlineData("", "")]
    public void Reads_what_a_line_says_and_keeps_the_rest(string text, string rows) => Assert.Equal(rows, string.Join('|',
        CsvParser.DoParseByFileContent<Row>(text).Select(row => FormattableString.Invariant($"{row.Id} {row.Name} {row.Size} {row.IsOpen}"))));
}
