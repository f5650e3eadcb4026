namespace Vorsk.Client.Tests;

public sealed class EmailTests
{
    [Fact]
    public void ALetterKeepsItsBlanksAndNothingInItBecomesPartOfTheAddress()
    {
        var letter = new EmailHandler(["a@b.c", "d?bcc=e@f.g"]);
        letter.SetSubject("Two words & more");
        letter.SetBody("1+1\n?");
        Assert.Equal("mailto:a@b.c,d%3Fbcc%3De@f.g?subject=Two%20words%20%26%20more&body=1%2B1%0A%3F", letter.Url);
    }
}
